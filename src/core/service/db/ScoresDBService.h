/*
 * Keeps one row for each pair of area and level. Stars are stored as a fraction, percentComplete,
 * and turned back into a number on reading.
 */
#pragma once

#include "runtime/Numbers.h"
#include "service/db/AbstractTableDBService.h"
#include "util/Clock.h"

struct ScoreDBVO {
    int areaIndex;
    int levelIndex; // in its area
    std::uint32_t score;
    std::uint32_t stars;
};

// The player's best result in each level.
class ScoresDBService : public AbstractTableDBService {
public:
    explicit ScoresDBService(AbstractDBService& db)
        : AbstractTableDBService(db, "playerScores",
              {{"area", "INTEGER CHECK (area >= 0)"}, {"level", "INTEGER CHECK (level >= 0)"},
                  {"score", "INTEGER CHECK (score >= 0) DEFAULT 0"},
                  {"percentComplete", "REAL CHECK (percentComplete >= 0 AND percentComplete <= 1) DEFAULT 0"},
                  {"timestamp", "INTEGER"}},
              "PRIMARY KEY (area, level)") {}

    auto getScores() const {
        return readAll<ScoreDBVO>([](JsonView row) {
            return ScoreDBVO{row["area"].int32(), row["level"].int32(), row["score"].uint32(),
                toUint32(row["percentComplete"].real() / PERCENT_OF_STAR)};
        });
    }
    // Replaces the row without comparing, so the caller must hand over the better result. Three
    // stars are stored as 0.99; four would give 1.32, which the CHECK refuses, and replacing
    // doesn't get round that.
    SqlStatement updateScore(const ScoreDBVO& score) const {
        return write({{"area", score.areaIndex}, {"level", score.levelIndex}, {"score", score.score},
            {"percentComplete", score.stars * PERCENT_OF_STAR}, {"timestamp", Clock::time()}});
    }

private:
    // Files hold multiples of this, so another value would change the stars read from them.
    static constexpr double PERCENT_OF_STAR = 0.33;
};
