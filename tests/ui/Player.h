#pragma once

#include "display/Screen.h"
#include "display/Stage.h"
#include "runtime/Files.h"
#include "support/ManualLoop.h"
#include "view/game/TileView.h"

// Plays like a person: by tapping at positions of the screen, and by waiting. The time is moved by hand.
class Player {
public:
    Player() { single<Files>().setInstallFolder(ASSETS_DIR "/.."); }

    void wait(Timers::Delay time) { _loop.wait(time); }
    // For two minutes at most. Tells whether the condition holds then.
    template <class Condition>
    bool waitUntil(const Condition& condition) {
        for (int frame = 0; frame < 6000 && !condition(); ++frame) {
            wait(20ms);
        }
        return condition();
    }
    // At once, as when the frames stood still.
    void skip(Timers::Delay time) { _loop.advance(time); }
    // What the device tells.
    ManualTime& time() { return _loop.time(); }

    void tap(const DisplayObject& object) {
        const Rectangle box = object.boundsIn(single<Screen>().stage());
        single<Screen>().tap({box.x + box.width / 2, box.y + box.height / 2});
        _loop.turn();
    }
    // So many board pixels from its middle.
    void tap(const TileView& tile, Point beside = {}) {
        single<Screen>().tap(tile.parent()->localToGlobal(tile.getViewCenterPosition() + beside));
        _loop.turn();
    }

private:
    ManualLoop _loop;
};
