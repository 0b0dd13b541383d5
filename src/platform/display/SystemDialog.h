#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <vector>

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

    std::string title;
    std::string text = {};
    std::string goods = {}; // in a box, with the price at its other end
    std::string price = {};
    std::string message = {}; // what somebody else will read, in a box
    std::vector<std::string> people = {}; // by their names: at most three, or it leaves the screen in landscape
    std::string morePeople = {}; // "and 4 more"
    std::optional<Input> input = {};
    std::vector<std::string> rows = {}; // to choose one of
    int selectedRow = 0;
    std::vector<std::string> buttons; // one or two: the last one is what the dialog is for
    std::vector<std::string> badEnds = {}; // what could go wrong too, for tests: small buttons
    bool test = false; // it belongs to the test world, and wears its strip
};

// How the player left it.
struct SystemDialogAnswer {
    std::string button = {}; // its label; none when the dialog was cancelled, as by a restart
    std::string text = {}; // what was typed
    int selectedRow = 0;
};
