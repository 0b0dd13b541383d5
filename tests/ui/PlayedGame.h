#pragma once

#include "controller/Main.h"
#include "display/Bitmap.h"
#include "outside/OuterWorld.h"
#include "runtime/Random.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/findOnStage.h"
#include "view/ScreenView.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <thread>

// The whole program but its window, with all its files. Its time is moved by hand, but files are read and written on
// other threads, so it takes real time too.
class PlayedGame : public testing::Test {
protected:
    PlayedGame() {
        openScreen();
        single<OuterWorld>().servers.answerTime = 0ms; // the test moves time by hand
    }

    static void openScreen(int width = 360, int height = 640) { single<Screen>().open("Ember Pairs", width, height); }

    void wait(Timers::Delay time) {
        constexpr Timers::Delay FRAME = 20ms;
        for (; time.count() > 0; time -= FRAME) {
            _player->wait(FRAME);
            std::this_thread::sleep_for(2ms);
        }
    }

    // For two minutes of the game at most.
    template <class Condition>
    bool playUntil(const Condition& condition) {
        for (int frame = 0; frame < 6000 && !condition(); ++frame) {
            wait(20ms);
        }
        return condition();
    }

    template <class T>
    static bool isShown() {
        return !findOnStage<T>().empty();
    }
    template <class T>
    bool waitFor() {
        return playUntil([] { return isShown<T>(); });
    }

    void tap(const DisplayObject& object) {
        const Rectangle box = object.boundsIn(single<Screen>().stage());
        single<Screen>().tap({box.x + box.width / 2, box.y + box.height / 2});
        wait(20ms);
    }

    static void savePicture(const std::string& name) {
        std::filesystem::create_directories(PICTURES_DIR);
        single<Screen>().picture().savePng(PICTURES_DIR "/" + name + ".png");
    }

    std::unique_ptr<Player> _player = std::make_unique<Player>();
    RecordedLog _log;
};
