#pragma once

#include <optional>

class LevelModel;
class LevelsModel;
struct InventoryItemLocksConfig;

enum class CageStatus { OPEN, CLOSED };

// In some levels an item waits in a cage. It is free once the player has got past that level.
class CagesModel {
public:
    CagesModel(const LevelsModel& levels, const InventoryItemLocksConfig& locks) : _levels(levels), _locks(locks) {}

    bool isCageLevel(const LevelModel& level) const;
    // None where there is no cage: the first two levels never have one.
    std::optional<CageStatus> getStatusForLevel(const LevelModel& level) const;

private:
    const LevelsModel& _levels;
    const InventoryItemLocksConfig& _locks;
};
