#pragma once

#include "view/popups/AbstractStylePopup.h"

class Error;

// Shows a developer what went wrong, and copies all that helps to find it.
class FatalErrorPopup : public AbstractStylePopup {
public:
    explicit FatalErrorPopup(const Error& error);

    // Comes after the stack.
    void addDevInfoText(const std::string& text) { _devInfoTexts.push_back(text); }

private:
    void copyButton_triggeredHandler();

    std::vector<std::string> _devInfoTexts;
    std::shared_ptr<StyleButton> _copyButton;
};
