/*
 * Carries one treasure hunt between the game and its table: reading turns each row into a plain
 * value through one static function, and an update starts from such a value and yields an SQL
 * statement.
 */
#pragma once

#include "service/db/AbstractTableDBService.h"

#include <array>

struct TreasureHuntDBVO {
    struct Chest {
        std::uint32_t levelId = 0; // the global index
        std::uint32_t rewardEarnStatus = 0;
    };

    std::uint32_t id = 0;
    std::uint32_t status = 0;
    std::optional<double> startTime; // milliseconds
    std::optional<double> endTime;
    // There are three at all times; one that nothing has filled holds zeros.
    std::array<Chest, 3> chests;
};

// The treasure hunt that runs or ran last.
class TreasureHuntDBService : public AbstractTableDBService {
public:
    explicit TreasureHuntDBService(AbstractDBService& db);

    auto getTreasureHuntInfo() const { return readAll<TreasureHuntDBVO>(&readHunt); }
    SqlStatement updateTreasureHunt(const TreasureHuntDBVO& hunt) const;

private:
    static TreasureHuntDBVO readHunt(JsonView row);
};
