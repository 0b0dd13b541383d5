/*
 * Drives the log window as a player would, by key releases and touches, and reads back the texts
 * it shows. The fixture fills the shared GWLogger with a hundred lines. Changes are drawn on a
 * turn of the loop, so a test turns it after logging or resizing and before looking.
 */
#include "logger/GWLoggerWindow.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/TextField.h"
#include "logger/GWLogger.h"
#include "runtime/Device.h"
#include "support/ManualLoop.h"

#include <gtest/gtest.h>

namespace {

// The text is static because the device itself is handed over to setSingle(), and the tests keep
// no pointer to it.
struct DeviceWithClipboard : Device {
    void copyToClipboard(const std::string& text) override { clipboard = text; }
    static inline std::string clipboard;
};

// In a window of 600 x 400 pixels, where 21 lines fit.
class GWLoggerWindowTest : public testing::Test {
protected:
    GWLoggerWindowTest() {
        setSingle<Device>(std::make_unique<DeviceWithClipboard>());
        _screen.resize(600, 400);
        _loop.turn();
        _screen.overlay().addChild(_window);
        for (int i = 0; i < 100; ++i) {
            single<GWLogger>().log("line " + std::to_string(i));
        }
    }

    void releaseKey(int code, bool ctrl, bool shift) { single<Keyboard>().releasedSignal.call({code, ctrl, shift}); }

    // Points are given in the overlay's own coordinates. Equal points make a tap, which is how the
    // buttons are pressed.
    void drag(Point from, Point to) {
        _screen.touch(TouchPhase::BEGAN, _screen.overlay().localToGlobal(from));
        _screen.touch(TouchPhase::ENDED, _screen.overlay().localToGlobal(to));
        _loop.turn();
    }

    // Walks the children depth first, in their order: the log lines take the first places and the
    // button labels the last ones. A hidden container hides its whole branch, so an empty result
    // means that the window is closed.
    std::vector<std::string> shownTexts() const {
        std::vector<std::string> texts;
        collectTexts(*_window, texts);
        return texts;
    }
    static void collectTexts(const DisplayObject& object, std::vector<std::string>& texts) {
        if (!object.visible()) {
            return;
        }
        if (const auto* field = dynamic_cast<const TextField*>(&object)) {
            texts.push_back(field->text());
        } else if (const auto* container = dynamic_cast<const Container*>(&object)) {
            for (const auto& child : container->children()) {
                collectTexts(*child, texts);
            }
        }
    }

    static constexpr int F12 = 123;
    static constexpr std::size_t LINES = 21;

    ManualLoop _loop;
    Screen& _screen = single<Screen>();
    std::shared_ptr<GWLoggerWindow> _window = create<GWLoggerWindow>();
};

TEST_F(GWLoggerWindowTest, OpensByItsKeysAndHasButtons) {
    releaseKey(F12, true, false);
    EXPECT_TRUE(shownTexts().empty());
    releaseKey(F12, true, true);
    EXPECT_EQ(shownTexts().back(), "Clear log");
    releaseKey(17, false, false);
    EXPECT_EQ(shownTexts().back(), "Copy log") << "clearing takes the control key";

    drag({580, 36}, {580, 36});
    EXPECT_EQ(DeviceWithClipboard::clipboard, single<GWLogger>().text());
    drag({580, 14}, {580, 14});
    EXPECT_TRUE(shownTexts().empty()) << "closed by its button";
}

TEST_F(GWLoggerWindowTest, FollowsTheNewestLineUnlessScrolledUp) {
    _window->show();
    EXPECT_EQ(shownTexts()[LINES - 1], "0.000 sec :: line 99");
    _loop.advance(1500ms);
    // The line break inside the entry becomes a space, so one entry stays one row.
    single<GWLogger>().log("a\nb");
    _loop.turn();
    EXPECT_EQ(shownTexts()[LINES - 1], "1.500 sec :: a b");

    drag({15, 375}, {15, 0});
    EXPECT_EQ(shownTexts()[0], "0.000 sec :: GWLogger v.0.95");
    // Once scrolled to the top, the view stays there: neither a new entry nor the resize below
    // moves it.
    single<GWLogger>().log("later");
    _loop.turn();
    EXPECT_EQ(shownTexts()[0], "0.000 sec :: GWLogger v.0.95");
    _screen.resize(400, 600);
    _loop.turn();
    EXPECT_EQ(shownTexts()[0], "0.000 sec :: GWLogger v.0.95");
    // The 2 leaves room for button labels, so a greater count means that the taller window shows
    // more lines.
    EXPECT_GT(shownTexts().size(), LINES + 2);
}

} // namespace
