#pragma once

#include <cstddef>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class DisplayObject;

// What a system dialog says and asks, from top to bottom. Only title and buttons must be there.
struct SystemDialog {
    enum class Keys { TEXT, EMAIL, NUMBER };
    // A text to type.
    struct Input {
        std::string text = {}; // what stands there already
        std::size_t maxLength = 1024; // in 16-bit units
        Keys keys = Keys::TEXT;
        bool password = false;
    };

    // What whoever asks adds by himself. It ends the dialog through SystemDialogs::answer().
    struct Part {
        std::shared_ptr<DisplayObject> content;
        double height = 0; // with the room below it
    };

    std::string title;
    std::string text = {};
    Part details = {}; // as wide as the text
    std::optional<Input> input = {};
    std::vector<std::string> rows = {}; // to choose one of
    int selectedRow = 0;
    std::vector<std::string> buttons; // one or two: the last one is what the dialog is for
    Part top = {}; // as wide as the card, at its upper edge
    Part bottom = {};
};

// How the player left it.
struct SystemDialogAnswer {
    std::string button = {}; // its label; none when the dialog was cancelled, as by a restart
    std::string text = {}; // what was typed
    int selectedRow = 0;
};
