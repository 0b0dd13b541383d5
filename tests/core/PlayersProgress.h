/*
 * Builds the map of levels together with the scores and area locks it depends on, from the things
 * of a player. Scores go to that player's database, so the PlayersThings passed in has to outlive
 * this object. Level ids have to be set up before pass() looks them up.
 */
#pragma once

#include "config/game/GameConfig.h"
#include "core/PlayersThings.h"
#include "model/levels/AreasLocksModel.h"
#include "model/levels/LevelId.h"
#include "model/levels/LevelsModel.h"
#include "model/scores/HighScoresModel.h"

// How far the player has come.
struct PlayersProgress {
    PlayersProgress(PlayersThings& things, const std::vector<AreaDefinition>& areas, const GameConfig& config = {})
        : scores(things.db), locks(things.socialActions) {
        levels.setDefinitions(areas, config);
    }
    // On a map of equal areas without locks.
    PlayersProgress(PlayersThings& things, int areas, int levelsOfArea)
        : PlayersProgress(things, equalAreas(areas, levelsOfArea)) {}

    // With a star in each of the first levels.
    void pass(int count) {
        for (int i = 0; i < count; ++i) {
            // Indexes run over all areas from 0, so pass(3) gives the levels 0, 1 and 2 a score of
            // 100 and one star. The map needs at least that many levels, since the id is
            // dereferenced unchecked.
            scores.getPlayerHighScore(*LevelId::getLevelIdByLevelGlobalIndex(i)).setHighScore(100, 1);
        }
    }

    HighScoresModel scores;
    AreasLocksModel locks;
    // Declared after the two models it refers to, so that they exist when it is built.
    LevelsModel levels{scores, locks};

private:
    static std::vector<AreaDefinition> equalAreas(int count, int levels) {
        std::vector<AreaDefinition> areas(count);
        for (int area = 0; area < count; ++area) {
            for (int level = 0; level < levels; ++level) {
                // Areas and levels count from 0 here: two areas of three levels end with area 1,
                // level 2.
                areas[area].levels.push_back({.id = &LevelId::getLevelId(area, level)});
            }
        }
        return areas;
    }
};
