#pragma once

#include "view/popups/AbstractYesNoPopup.h"

// A question in a few words.
class YesNoAlertPopup : public AbstractYesNoPopup {
public:
    YesNoAlertPopup(const std::string& title, const std::string& text, const std::string& yesLabel = {},
        const std::string& noLabel = {});
};
