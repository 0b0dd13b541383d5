/*
 * Stores each treasure hunt as one row, its three chests flattened into numbered pairs of level
 * and reward columns. Reading and writing go by column name, so the order of the columns doesn't
 * matter.
 */
#include "service/db/TreasureHuntDBService.h"

// The CHECKs start at -1 because writeMoment() stores that for an unset time.
TreasureHuntDBService::TreasureHuntDBService(AbstractDBService& db)
    : AbstractTableDBService(db, "treasureHunt",
          {{"id", "INTEGER PRIMARY KEY"}, {"status", "INTEGER CHECK (status >= -1) DEFAULT 0"},
              {"endTimestamp", "INTEGER CHECK (endTimestamp >= -1) DEFAULT -1"}, {"level1", "INTEGER DEFAULT 0"},
              {"reward1", "INTEGER DEFAULT 0"}, {"level2", "INTEGER DEFAULT 0"}, {"reward2", "INTEGER DEFAULT 0"},
              {"level3", "INTEGER DEFAULT 0"}, {"reward3", "INTEGER DEFAULT 0"},
              {"startTimestamp", "INTEGER CHECK (startTimestamp >= -1) DEFAULT -1"}}) {}

SqlStatement TreasureHuntDBService::updateTreasureHunt(const TreasureHuntDBVO& hunt) const {
    // Needs exactly three chests; another number wouldn't compile, and would need more columns as
    // well.
    const auto& [first, second, third] = hunt.chests;
    return write({{"id", hunt.id}, {"status", hunt.status}, {"startTimestamp", writeMoment(hunt.startTime)},
        {"endTimestamp", writeMoment(hunt.endTime)}, {"level1", first.levelId}, {"reward1", first.rewardEarnStatus},
        {"level2", second.levelId}, {"reward2", second.rewardEarnStatus}, {"level3", third.levelId},
        {"reward3", third.rewardEarnStatus}});
}

// The values are matched to the record by position, so they must follow the order of its fields.
TreasureHuntDBVO TreasureHuntDBService::readHunt(JsonView row) {
    return {row["id"].uint32(), row["status"].uint32(), readMoment(row["startTimestamp"]),
        readMoment(row["endTimestamp"]),
        {{{row["level1"].uint32(), row["reward1"].uint32()}, {row["level2"].uint32(), row["reward2"].uint32()},
            {row["level3"].uint32(), row["reward3"].uint32()}}}};
}
