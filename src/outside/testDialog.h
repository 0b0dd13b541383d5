#pragma once

#include "display/SystemDialog.h"

// What only the test world's dialogs show.
struct TestDialogDetails {
    std::string goods = {}; // in a box, with the price at its other end
    std::string price = {};
    std::string message = {}; // what somebody else will read, in a box
    std::vector<std::string> people = {}; // by their names: at most three, or it leaves the screen in landscape
    std::string morePeople = {}; // "and 4 more"
    std::vector<std::string> badEnds = {}; // what could go wrong too: small buttons
};

// The dialog with these details, under a yellow strip that says that it is a test.
SystemDialog testDialog(SystemDialog dialog, const TestDialogDetails& details = {});
