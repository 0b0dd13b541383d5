/*
 * Shows dialogs, drives them by taps, keys and typed text, and compares the answers as text. The
 * fixture writes each answer as "[button|text|row]" into one string, which takeAnswers hands out
 * and empties. Answers arrive only when the loop turns, so a test has to go through takeAnswers to
 * see them. Dialogs wait in a queue, and while one is open the keyboard belongs to it.
 */
#include "display/SystemDialogs.h"
#include "display/Screen.h"
#include "runtime/Device.h"
#include "runtime/Keyboard.h"
#include "runtime/Single.h"
#include "support/ManualLoop.h"

#include <functional>
#include <gtest/gtest.h>

namespace {

class SystemDialogsTest : public testing::Test {
protected:
    void show(const SystemDialog& dialog) {
        // The answer is bound to the lifetime of the fixture's listener, as it writes into a
        // member of the fixture.
        _dialogs.show(dialog, {_listener.lifetime(), [this](const SystemDialogAnswer& answer) {
                                   _answers += "[" + answer.button + "|" + answer.text + "|" +
                                               std::to_string(answer.selectedRow) + "]";
                               }});
    }

    std::string takeAnswers() {
        _loop.turn();
        return std::exchange(_answers, "");
    }

    void press(std::initializer_list<int> keys) {
        for (const int key : keys) {
            single<Keyboard>().press({key});
        }
    }

    ManualLoop _loop;
    Disposable _listener;
    SystemDialogs& _dialogs = single<SystemDialogs>();
    std::string _answers;
};

TEST_F(SystemDialogsTest, AsksOneThingAfterTheOther) {
    show({.title = "First", .buttons = {"No", "Yes"}});
    show({.title = "Second", .buttons = {"OK"}});
    show({.title = "Third", .buttons = {"OK"}});
    EXPECT_EQ(_dialogs.current()->title, "First");
    _dialogs.answer({.button = "Yes"});
    EXPECT_EQ(_answers, ""); // never inside the call
    EXPECT_EQ(takeAnswers(), "[Yes||0]");
    EXPECT_EQ(_dialogs.current()->title, "Second");
    // Both waiting dialogs are answered, the one that was never visible included, with an empty
    // button that tells a cancelled dialog from a chosen one.
    _dialogs.cancelAll();
    EXPECT_EQ(_dialogs.current(), nullptr);
    EXPECT_EQ(takeAnswers(), "[||0][||0]");
}

// In a window of 1080 x 1920 the buttons of such a dialog stand at its middle.
TEST_F(SystemDialogsTest, TakesTapsAndKeysForItselfAlone) {
    using enum TouchPhase;
    const SystemDialog question{.title = "Update?", .buttons = {"Later", "Update"}};
    // A touch counts only if it begins and ends on the same button, and a tap beside the dialog
    // does not close it. Enter takes the last button unless the arrows have moved the choice, and
    // Escape takes the first.
    const std::pair<std::function<void()>, std::string> cases[] = {
        {[&] {
             single<Screen>().tap({1100, 1400});
         },
            "[Update||0]"},
        {[&] {
             single<Screen>().tap({400, 1400});
         },
            "[Later||0]"},
        {[&] {
             single<Screen>().touch(BEGAN, {1100, 1400}), single<Screen>().touch(ENDED, {400, 1400});
         },
            ""},
        {[&] {
             single<Screen>().tap({10, 10});
         },
            ""},
        {[&] { press({Keyboard::ENTER}); }, "[Update||0]"},
        {[&] {
             press({Keyboard::LEFT, Keyboard::ENTER});
         },
            "[Later||0]"},
        {[&] { press({Keyboard::ESCAPE}); }, "[Later||0]"},
    };
    int keysOfTheGame = 0;
    single<Keyboard>().pressedSignal.addFunction({_listener.lifetime(), [&] { ++keysOfTheGame; }});
    for (const auto& [leave, answer] : cases) {
        show(question);
        leave();
        _loop.turn();
        EXPECT_EQ(takeAnswers(), answer) << &leave - &cases[0].first;
        // Cases without an answer leave their dialog open. It has to go, and its empty answer with
        // it, or the next case would start behind it.
        _dialogs.cancelAll();
        takeAnswers();
    }
    // None of the keys above reached other listeners. With the last dialog gone, the next Enter
    // does.
    EXPECT_EQ(keysOfTheGame, 0);
    press({Keyboard::ENTER});
    EXPECT_EQ(keysOfTheGame, 1);
}

TEST_F(SystemDialogsTest, TakesTypedText) {
    const auto type = [](const std::string& text) { single<Keyboard>().typedSignal.call(text); };
    show({.title = "Feedback", .input = SystemDialog::Input{.text = "Hi ", .maxLength = 8}, .buttons = {"Send"}});
    type("Zoë");
    // Backspace removes the ë as one letter, though it has two bytes, and Enter starts a new line
    // while the text has the focus. That makes six characters of eight, so "да" still fits and "!"
    // is dropped. Tab then moves to the button.
    press({Keyboard::BACKSPACE, Keyboard::ENTER});
    type("да!");
    press({Keyboard::TAB, Keyboard::ENTER});
    EXPECT_EQ(takeAnswers(), "[Send|Hi Zo\nда|0]");
}

TEST_F(SystemDialogsTest, EditsTheTextAtTheCaret) {
    struct DeviceWithClipboard : Device {
        // Pasting must turn the line end into a single \n and drop the control character, which
        // leaves "1\n2".
        std::string textOfClipboard() const override { return "1\r\n\a2"; }
    };
    setSingle<Device>(std::make_unique<DeviceWithClipboard>());
    using K = Keyboard;
    // The caret starts at the end of the text, and each star marks where the keys have brought it.
    // Moves beyond either end of the text do nothing. Deleting across a line end joins both lines.
    const std::pair<std::vector<KeyEvent>, std::string> cases[] = {
        {{{K::RIGHT}}, "ab\ncd e*"},
        {{{K::LEFT}, {K::LEFT}}, "ab\ncd* e"},
        {{{K::HOME}}, "ab\n*cd e"},
        {{{K::UP}}, "ab*\ncd e"}, // where the upper line is shorter
        {{{K::UP}, {K::HOME}, {K::LEFT}, {K::DOWN}}, "ab\n*cd e"},
        {{{K::UP}, {K::END}, {K::DELETE}}, "ab*cd e"},
        {{{K::HOME}, {K::BACKSPACE}}, "ab*cd e"},
        {{{K::HOME}, {'V', true}}, "ab\n1\n2*cd e"},
    };
    for (const auto& [keys, text] : cases) {
        show({.title = "Report", .input = SystemDialog::Input{.text = "ab\ncd e"}, .buttons = {"Send"}});
        for (const KeyEvent& key : keys) {
            single<Keyboard>().press(key);
        }
        single<Keyboard>().typedSignal.call("*");
        press({Keyboard::TAB, Keyboard::ENTER});
        EXPECT_EQ(takeAnswers(), "[Send|" + text + "|0]");
    }
}

TEST_F(SystemDialogsTest, LetsChooseARow) {
    show({.title = "Language", .rows = {"de", "en", "fr"}, .selectedRow = 1, .buttons = {"Cancel", "Done"}});
    // The choice starts at row 1 and stops at the last row, 2, instead of going round to the
    // first. Enter presses the last button.
    press({Keyboard::DOWN, Keyboard::DOWN, Keyboard::ENTER});
    EXPECT_EQ(takeAnswers(), "[Done||2]");
}

} // namespace
