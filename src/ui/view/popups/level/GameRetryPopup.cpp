/*
 * Turns the start popup into an offer to try again, with the stars that the ended game's points
 * are worth and its result for the goals list.
 */
#include "view/popups/level/GameRetryPopup.h"

#include "assets/Assets.h"
#include "model/game/GameEndModel.h"
#include "model/levels/LevelModel.h"
#include "model/scores/GameScoreModel.h"

GameRetryPopup::GameRetryPopup(const Surroundings& surroundings, const LevelModel& level, const GameEndModel& result)
    : AbstractGameStartPopup(surroundings, level, level.starsPoints().getStarsCount(result.score().scorePoints()),
          Assets::strings().common.buttons.retryLabel, &result) {}
