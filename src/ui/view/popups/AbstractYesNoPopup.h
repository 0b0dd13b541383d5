#pragma once

#include "view/popups/AbstractStylePopup.h"

// Asks something that is answered with Yes or No. No closes the popup, and so does Yes without a handler.
class AbstractYesNoPopup : public AbstractStylePopup {
public:
    void open(Callback<> onShown) override;
    void close(Callback<> onClosed) override;

    void setYesHandler(PopupHandler handler) { _yesHandler = std::move(handler); }

protected:
    // Empty labels read "Yes" and "No".
    AbstractYesNoPopup(AbstractStylePopupType type, const std::string& title, const std::string& yesLabel = {},
        const std::string& noLabel = {});

    virtual void internalYesButtonHandler() { callHandler(_yesHandler); }
    virtual void internalNoButtonHandler() { sendCloseSignal(); }

    PopupHandler _yesHandler;

private:
    std::shared_ptr<StyleButton> _yesButton;
};
