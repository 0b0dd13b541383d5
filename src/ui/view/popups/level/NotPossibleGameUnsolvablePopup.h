#pragma once

#include "view/popups/AbstractWideTitleAndButtonsPopup.h"

// No free pair is left, and nothing helps. The life is lost.
class NotPossibleGameUnsolvablePopup : public AbstractWideTitleAndButtonsPopup {
public:
    NotPossibleGameUnsolvablePopup();

    void setRetryHandler(PopupHandler handler) { setOkHandler(std::move(handler)); }

    void open(Callback<> onShown) override;

private:
    void quitButton_triggeredHandler();
};
