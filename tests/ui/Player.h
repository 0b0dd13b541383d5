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

    static Point middleOf(const DisplayObject& object) {
        const Rectangle box = object.boundsIn(single<Screen>().stage());
        return {box.x + box.width / 2, box.y + box.height / 2};
    }
    void tap(const DisplayObject& object) {
        single<Screen>().tap(middleOf(object));
        _loop.turn();
    }
    // The finger stays for so long, whatever happens under it.
    void press(Point position, Timers::Delay time) {
        single<Screen>().touch(TouchPhase::BEGAN, position);
        skip(time);
        single<Screen>().touch(TouchPhase::ENDED, position);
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
