#pragma once

#include "view/popups/AbstractStylePopup.h"

struct SystemDialogAnswer;

// Tells that an error has stopped the game, and can send what the player writes about it. OK is to start anew.
class MobileFatalErrorPopup : public AbstractStylePopup {
public:
    MobileFatalErrorPopup();

private:
    void reportButton_triggeredHandler();
    void dialog_answeredHandler(const SystemDialogAnswer& answer);

    std::shared_ptr<StyleButton> _reportButton;
    std::string _feedback; // stands in the dialog again when it couldn't be sent
};
