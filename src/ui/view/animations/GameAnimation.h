#pragma once

#include "runtime/Single.h"
#include "view/animations/GameAnimationsTracker.h"
#include "view/animations/IAnimation.h"

// An animation of the play screen. From its creation to its end the game doesn't leave the board.
class GameAnimation : public IAnimation {
protected:
    GameAnimation() { single<GameAnimationsTracker>().registerPlayingAnimation(*this); }
};
