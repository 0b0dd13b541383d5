/*
 * Sends touches to the Screen and checks what buttons make of them: states, taps, sounds and
 * looks. play turns letters into touches and turns the loop after each, while TestButton logs its
 * states and taps in the order in which they happen. Longer effects, such as the spring, the pause
 * between taps and the pulse, are checked by moving the ManualLoop on.
 */
#include "display/BitmapFont.h"
#include "display/BitmapFonts.h"
#include "display/Quad.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/Touch.h"
#include "model/settings/SettingsModel.h"
#include "runtime/Sound.h"
#include "runtime/SoundMixer.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "view/components/buttons/JellyButton.h"
#include "view/sound/SoundController.h"

#include <gtest/gtest.h>

namespace {

// Indexed with the value of DisplayState, so the order has to be the same as in that enum.
const char* const STATES[] = {"normal ", "down ", "hover ", "disable "};

// Writes down what happens to it.
struct TestButton : JellyButton {
    using Button::container;
    using JellyButton::JellyButton;

    std::string log;

protected:
    void stateChangeHandler(DisplayState newState) override {
        JellyButton::stateChangeHandler(newState);
        log += STATES[static_cast<int>(newState)];
    }
    void tapHandler() override {
        // Written before the base class handles the tap, so that whatever the tap causes comes
        // after it in the log.
        log += "tap ";
        JellyButton::tapHandler();
    }
};

class ButtonTest : public testing::Test {
protected:
    ButtonTest() {
        for (const UITextFont& font : UITextFonts::ALL) {
            // Labels ask for their font by name, so each name gets one here and no assets have to
            // be loaded.
            single<BitmapFonts>().add(UITextFonts::getFontName(font), std::make_shared<BitmapFont>(10, 10));
        }
    }

    std::shared_ptr<TestButton> addButton(const Button::Options& options = {}) {
        const auto button = create<TestButton>(create<Quad>(200, 100), options);
        button->setPosition(100, 100);
        single<Screen>().stage().addChild(button);
        return button;
    }

    // Each letter is a step: Hover, Down, Up, move Out and In.
    void play(const std::string& steps) {
        // The button covers 100 to 300 across and 100 to 200 down, so this point is 10 units above
        // its lower edge and the next one 10 units below it.
        constexpr Point INSIDE{110, 190};
        constexpr Point OUTSIDE{110, 210};
        for (const char step : steps) {
            // A finger goes up where it was last, so after "DO" the release happens outside.
            _position = step == 'O' ? OUTSIDE : step == 'U' ? _position : INSIDE;
            single<Screen>().touch(step == 'H'   ? TouchPhase::HOVER
                                   : step == 'D' ? TouchPhase::BEGAN
                                   : step == 'U' ? TouchPhase::ENDED
                                                 : TouchPhase::MOVED,
                _position);
            _loop.turn();
        }
    }

    RecordedLog _log;
    ManualLoop _loop;
    Point _position;
};

TEST_F(ButtonTest, TurnsTouchesIntoStatesAndTaps) {
    // Leaving the button while pressed gives "normal", and a release out there is no tap. Coming
    // back with the finger still down presses it again, so "DOIU" ends with a tap.
    const std::pair<std::string, std::string> cases[] = {
        {"DU", "down normal tap "},
        {"DUDU", "down normal tap down normal tap "},
        {"DOU", "down normal "},
        {"DOIU", "down normal down normal tap "},
        {"HDUH", "hover down normal tap hover "},
    };
    for (const auto& [steps, log] : cases) {
        const auto button = addButton();
        play(steps);
        EXPECT_EQ(button->log, log) << steps;
        // The next button comes to the same place, so this one has to make room.
        button->removeFromParent();
    }
}

TEST_F(ButtonTest, IsFreshWhenItComesBackAfterItHasGoneUnderTheFinger) {
    const auto button = addButton();
    play("D");
    // With false the button stays usable and can be added again. Going away ends the press, so the
    // release finds nothing to tap.
    button->removeFromParent(false);
    play("U");
    single<Screen>().stage().addChild(button);
    EXPECT_EQ(button->log, "down normal ");
}

TEST_F(ButtonTest, SpringsBackThenTellsThenSounds) {
    single<SoundMixer>().openWithoutDevice();
    SettingsModel settings;
    SoundController::setSettingsModel(settings);
    const auto sound = std::make_shared<Sound>();
    const auto button = addButton();
    button->setTapSound(sound);
    // The number of holders shows whether the sound plays, as the mixer holds it meanwhile. During
    // the signal one holder more is allowed, and two would mean that the mixer has begun too
    // early. After the tap the one more is the mixer.
    const long silence = sound.use_count();
    int taps = 0;
    button->triggeredSignal().addFunction({button->lifetime(), [&] {
                                               ++taps;
                                               EXPECT_FALSE(button->container().colorMatrix());
                                               EXPECT_LE(sound.use_count(), silence + 1)
                                                   << "the mixer would hold it too";
                                           }});
    play("D");
    _loop.wait(800ms);
    EXPECT_EQ(button->container().scale(), 0.925);
    EXPECT_TRUE(button->container().colorMatrix());
    play("U");
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(sound.use_count(), silence + 1);
    _loop.wait(800ms);
    EXPECT_EQ(button->container().scale(), 1);
}

TEST_F(ButtonTest, MayGoInItsOwnTap) {
    auto button = addButton();
    int taps = 0;
    const std::weak_ptr<Button> watch = button;
    // The callback is bound to this object and not to the button, which it destroys while it runs.
    const Disposable listener;
    button->triggeredSignal().addFunction({listener.lifetime(), [&] {
                                               ++taps;
                                               button->removeFromParent();
                                               button.reset();
                                           }});
    // The second press meets no button, so the count stays at 1. The expired watch shows that
    // nothing else keeps the button alive.
    play("DUDU");
    EXPECT_EQ(taps, 1);
    EXPECT_TRUE(watch.expired());
}

TEST_F(ButtonTest, IgnoresWhatFollowsATapTooSoon) {
    const auto button = addButton();
    button->setPreventMultiTap(true);
    _loop.advance(10s);
    // The taps come at 0, 400, 501 and 1001 ms. The one at 400 is ignored and starts no new pause,
    // so the one at 501 counts. The last comes exactly 500 ms after that and is still too soon. An
    // ignored press does not even show "down".
    const std::pair<Timers::Delay, std::string> pauses[] = {
        {0ms, "down normal tap "}, {400ms, ""}, {101ms, "down normal tap "}, {500ms, ""}};
    for (const auto& [pause, log] : pauses) {
        _loop.advance(pause);
        button->log.clear();
        play("DU");
        EXPECT_EQ(button->log, log) << pause.count();
    }
}

TEST_F(ButtonTest, RestsWhileDisabled) {
    const auto button = addButton();
    play("D");
    button->setEnabled(false);
    play("U");
    EXPECT_EQ(button->log, "down disable ");
    EXPECT_TRUE(button->container().colorMatrix());
    button->setEnabled(true);
    play("H");
    EXPECT_EQ(button->log, "down disable normal hover ") << "the old press is forgotten";
}

TEST_F(ButtonTest, ShowsAnObjectInPlaceOfAState) {
    const auto button = addButton();
    const auto pressed = create<Quad>(200, 100);
    // From here on the object alone shows the pressed state: the button neither shrinks nor
    // changes its colours, as it would without one.
    button->setStateObject(DisplayState::DOWN, pressed);
    EXPECT_FALSE(pressed->visible());
    play("D");
    _loop.wait(100ms);
    EXPECT_TRUE(pressed->visible());
    EXPECT_EQ(button->container().scale(), 1);
    EXPECT_FALSE(button->container().colorMatrix());
    play("U");
    EXPECT_FALSE(pressed->visible());
}

TEST_F(ButtonTest, MakesRoomForAnIcon) {
    constexpr Margins MARGINS{.top = 25, .right = 50, .bottom = 30, .left = 50};
    const auto labelled = addButton({.label = UITextFieldSettings{.margins = MARGINS}});
    // Taken before the first icon is set, while the label is the last child.
    const DisplayObject& label = *labelled->container().children().back();
    // The label always ends at 150, which is 200 less the right margin of 50; an icon only moves
    // its left edge. One of 80 moves it from 50 to 95 and leaves 55. One of 140 also sticks out by
    // 30, which makes the whole 230 wide.
    const struct {
        double iconWidth;
        double labelX;
        double labelWidth;
        double width; // with what sticks out on the left
    } icons[] = {{80, 95, 55, 200}, {140, 110, 40, 230}, {40, 85, 65, 200}, {0, 50, 100, 200}};
    for (const auto& [iconWidth, labelX, labelWidth, width] : icons) {
        labelled->setIcon(iconWidth > 0 ? create<Quad>(iconWidth, 10) : nullptr);
        EXPECT_EQ(label.x() + 100, labelX) << iconWidth; // counted from the middle
        EXPECT_EQ(label.width(), labelWidth) << iconWidth;
        EXPECT_EQ(labelled->width(), width) << iconWidth;
    }

    const auto plain = addButton();
    const auto icon = create<Quad>(101, 100);
    plain->setIcon(icon, {1, 2});
    // Centred and moved by (1, 2), the icon would be at -50.5 + 1 = -49.5 and -50 + 2 = -48. The
    // expected -50 shows that it is put on whole units.
    EXPECT_EQ(Point(icon->x(), icon->y()), Point(-50, -48));
}

TEST_F(ButtonTest, PulsesWhileNobodyTouchesIt) {
    const auto button = addButton();
    const auto shape = [&] { return Point{button->container().scaleX(), button->container().scaleY()}; };
    button->playAnimation(1);
    _loop.wait(260ms);
    EXPECT_NE(shape(), Point(1, 1));
    play("D");
    EXPECT_EQ(shape(), Point(1, 1)) << "the press begins from there";
    play("U");
    _loop.wait(1s);
    EXPECT_EQ(shape(), Point(1, 1));
    // A second after the release the button was still at rest; 300 ms later the pulse has to be
    // back without another playAnimation.
    _loop.wait(300ms);
    EXPECT_NE(shape(), Point(1, 1));
    button->stopAnimation();
    _loop.wait(3s);
    // Stopping must not leave the button in the middle of a pulse.
    EXPECT_EQ(shape(), Point(1, 1));
}

} // namespace
