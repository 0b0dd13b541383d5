#pragma once

#include "model/inventory/InventoryItemType.h"
#include "model/levels/LevelConstraintType.h"
#include "model/levels/LevelGoalType.h"

#include <cstdint>
#include <memory>

class AbstractGameIcon;
class Texture;
struct RequestType;
struct RewardVO;

// The pictures that stand for limits, goals and items.
class IconFactory {
public:
    static std::shared_ptr<Texture> getConstraintIconTexture(LevelConstraintType type, bool big = false);
    static std::shared_ptr<Texture> getGoalIconTexture(LevelGoalType type, bool big = false);
    // Both are none for lives.
    static std::shared_ptr<Texture> getInventoryItemIconTexture(InventoryItemType type, bool big = false);
    static std::shared_ptr<AbstractGameIcon> getInventoryItemIcon(
        InventoryItemType type, std::uint32_t amount = 0, bool big = false);
    static std::shared_ptr<AbstractGameIcon> getRewardIcon(const RewardVO& reward, bool big = false);
    // For a row of the player's messages.
    static std::shared_ptr<Texture> getMessageIconTexture(const RequestType& type);
};
