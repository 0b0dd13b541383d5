#include "controller/game/GameSoundController.h"

#include "assets/Assets.h"
#include "model/scores/GameScoreModel.h"
#include "runtime/Random.h"
#include "view/sound/SoundController.h"

#include <algorithm>

namespace {

void playAny(std::initializer_list<std::shared_ptr<const Sound>> sounds) {
    SoundController::playSound(sounds.begin()[single<IRandom>().index(sounds.size())]);
}

} // namespace

void GameSoundController::playTileTappedSound() const {
    const GameSounds& sounds = Assets::game().sounds;
    playAny({sounds.openTileTapped_01, sounds.openTileTapped_02, sounds.openTileTapped_03, sounds.openTileTapped_04});
}

void GameSoundController::playNotSolvableSound() const {
    const GameSounds& sounds = Assets::game().sounds;
    playAny({sounds.blockedTileTapped_01, sounds.blockedTileTapped_02, sounds.blockedTileTapped_03,
        sounds.blockedTileTapped_04});
}

void GameSoundController::playSolvedSound() const {
    const GameSounds& sounds = Assets::game().sounds;
    const std::shared_ptr<const Sound> steps[] = {sounds.regularPairSolved_Step1_01,
        sounds.regularPairSolved_Step2_01, sounds.regularPairSolved_Step3_01, sounds.regularPairSolved_Step4_01,
        sounds.regularPairSolved_Step5_01};
    const int lastStep = static_cast<int>(std::size(steps)) - 1;
    SoundController::playSound(steps[std::clamp(_score.flawlessCount() - 1, 0, lastStep)]);
}
