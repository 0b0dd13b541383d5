/*
 * Tries what the game asks of the machine and its command line: screen, language, storage folder,
 * opening of pages, start options and key codes. The tests change environment variables of the
 * whole process and use shared singletons, so variables are put back or removed at the end. `read`
 * builds the options for the tests that need them.
 */
#include "runtime/Device.h"
#include "runtime/Error.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "runtime/Keyboard.h"
#include "runtime/Single.h"
#include "support/RunUntil.h"

#include <SDL.h>
#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>

namespace {

StartOptions read(std::vector<const char*> arguments) {
    // The first argument is the name of the program, as in `main`. The array lives only until the
    // return; the texts in it are literals of the callers.
    arguments.insert(arguments.begin(), "game");
    return {static_cast<int>(arguments.size()), arguments.data()};
}

TEST(Device, StandsForAnyPhone) {
    Device device;
    EXPECT_GT(device.dotsPerInch(), 0);
    EXPECT_EQ(device.language().size(), 2u);
    EXPECT_GT(device.memoryInUse(), 1e6);
    // Asked before `openStorage`, which moves the root of app-storage to a folder below this one.
    const std::string home = single<Files>().location("app-storage:/home");
    setenv("XDG_DATA_HOME", home.c_str(), 1);
    EXPECT_TRUE(device.openStorage());
    EXPECT_EQ(single<Files>().location("app-storage:/save"), home + "/ember-pairs/save");
    EXPECT_TRUE(single<Files>().exists(home + "/ember-pairs"));
    // /dev/null is no folder, so nothing can be created below it, not even by root.
    setenv("XDG_DATA_HOME", "/dev/null/home", 1);
    EXPECT_NE(device.openStorage().error.find("/dev/null/home"), std::string::npos) << "the log says why";
    unsetenv("XDG_DATA_HOME");
    // Given options win over what was found on the machine.
    device.setOptions(read({"--dpi", "420", "--size", "1080x1920", "--language", "tr"}));
    EXPECT_EQ(device.screenWidth(), 1080);
    EXPECT_EQ(device.screenHeight(), 1920);
    EXPECT_EQ(device.dotsPerInch(), 420);
    EXPECT_EQ(device.language(), "tr");
}

TEST(Device, OpensPagesButNoFiles) {
    auto& files = single<Files>();
    const std::string opener = files.location("app-storage:/xdg-open");
    ASSERT_TRUE(files.write(opener, "#!/bin/sh\necho \"$1\" >> \"$0.log\"\n"));
    std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
    const std::string path = std::getenv("PATH");
    // Put in front, so that this xdg-open is found before a real one.
    setenv("PATH", (std::filesystem::path(opener).parent_path().string() + ":" + path).c_str(), 1);
    // Only the last may reach the opener: the others look like an option or name a file. Its space
    // must not split it into two arguments.
    for (const char* url : {"--manual", "file:///etc/passwd", "/etc/passwd", "https://example.com/a b"}) {
        Device().openUrl(url);
    }
    // The opener is a process of its own, so its log may appear some time after `openUrl` has
    // returned.
    EXPECT_TRUE(runUntil([&] { return !files.read(opener + ".log").bytes.empty(); }));
    EXPECT_EQ(files.read(opener + ".log").bytes, "https://example.com/a b\n");
    setenv("PATH", path.c_str(), 1);
}

TEST(StartOptions, TakeTheLevelAnywhere) {
    for (const auto& arguments : std::vector<std::vector<const char*>>{{"14", "--dpi", "9"}, {"--dpi", "9", "14"}}) {
        EXPECT_EQ(read(arguments).level, 14);
        EXPECT_EQ(read(arguments).dotsPerInch, 9);
    }
}

TEST(StartOptions, NameWhatTheyDoNotUnderstand) {
    // Values that are absent, incomplete, zero, negative or no number, an unknown word, and levels
    // that are 0 or have letters behind them.
    const std::vector<const char*> mistakes[] = {{"--size"}, {"--size", "1080"}, {"--size", "0x5"},
        {"--size", "10x20x30"}, {"--dpi", "many"}, {"--seconds", "-1"}, {"fast", "1"}, {"0"}, {"14x"}};
    for (const auto& mistake : mistakes) {
        EXPECT_THROW(read(mistake), Error) << mistake.front();
    }
    EXPECT_TRUE(read({"--help"}).help);
}

TEST(Keyboard, TellsKeysByTheirCodes) {
    // Letters have the code of their capital, so SDLK_a, which is 97, becomes 65. Keys without a
    // known code give 0 rather than the value of their character.
    const struct {
        SDL_Keycode key;
        int code;
    } keys[] = {{SDLK_F12, 123}, {SDLK_LEFT, 37}, {SDLK_DOWN, 40}, {SDLK_KP_MULTIPLY, 106}, {SDLK_KP_PLUS, 107},
        {SDLK_KP_MINUS, 109}, {SDLK_KP_DIVIDE, 111}, {SDLK_a, 65}, {SDLK_5, 53}, {SDLK_ESCAPE, 27}, {SDLK_PERIOD, 0},
        {SDLK_QUOTE, 0}}; // whose characters are the codes of Delete and an arrow
    Disposable listener;
    std::vector<KeyEvent> released;
    single<Keyboard>().releasedSignal.addFunction(
        {listener.lifetime(), [&released](KeyEvent key) { released.push_back(key); }});
    for (const auto& [key, code] : keys) {
        SDL_Event event{};
        event.type = SDL_KEYUP;
        event.key.keysym.sym = key;
        event.key.keysym.mod = KMOD_LCTRL;
        single<EventLoop>().systemEventSignal.call(event);
        ASSERT_FALSE(released.empty());
        EXPECT_EQ(released.back().code, code);
        EXPECT_TRUE(released.back().ctrl);
        EXPECT_FALSE(released.back().shift);
    }
}

} // namespace
