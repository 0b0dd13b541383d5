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

    // So many board pixels from its middle.
    void tap(const TileView& tile, Point beside = {}) {
        single<Screen>().tap(tile.parent()->localToGlobal(tile.getViewCenterPosition() + beside));
        _loop.turn();
    }

private:
    ManualLoop _loop;
};
