#pragma once

#include "config/game/GameConfig.h"
#include "core/PlayersThings.h"
#include "model/levels/AreasLocksModel.h"
#include "model/levels/LevelId.h"
#include "model/levels/LevelsModel.h"
#include "model/scores/HighScoresModel.h"
#include "model/social/SocialActionsModel.h"

// How far the player has come, on a map of equal areas.
struct PlayersProgress {
    PlayersProgress(PlayersThings& things, int areas, int levelsOfArea)
        : scores(things.db), socialActions(things.db, things.currency) {
        std::string definitions;
        for (int area = 0; area < areas; ++area) {
            std::string levels;
            for (int level = 0; level < levelsOfArea; ++level) {
                levels += (level ? "," : "") + ("{\"index\": " + std::to_string(level)) +
                          ", \"goal\": {}, \"starsPoints\": {}}";
            }
            definitions +=
                (area ? "," : "") + ("{\"index\": " + std::to_string(area)) + ", \"levels\": [" + levels + "]}";
        }
        this->levels.setDefinitions(
            readLevelDefinitions(parseJson("{\"areas\": [" + definitions + "]}")), GameConfig());
    }

    bool ready() const { return levels.ready() && socialActions.ready(); }

    // With a star in each of the first levels.
    void pass(int count) {
        for (int i = 0; i < count; ++i) {
            scores.getPlayerHighScore(*LevelId::getLevelIdByLevelGlobalIndex(i)).setHighScore(100, 1);
        }
    }

    HighScoresModel scores;
    SocialActionsModel socialActions;
    AreasLocksModel locks{socialActions};
    LevelsModel levels{scores, locks};
};
