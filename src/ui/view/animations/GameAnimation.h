#pragma once

#include "runtime/Single.h"
#include "view/animations/GameAnimationsTracker.h"

// A display object that is an animation of the play screen: until it is disposed the game doesn't leave the board.
template <class Object>
class GameAnimation : public Object {
public:
    using Object::Object;

protected:
    void init() override {
        Object::init();
        single<GameAnimationsTracker>().registerPlayingAnimation(*this);
    }
    void onDispose() override {
        Object::onDispose();
        single<GameAnimationsTracker>().setAnimationComplete(*this);
    }
};
