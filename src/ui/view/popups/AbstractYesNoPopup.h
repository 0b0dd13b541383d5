#pragma once

#include "view/popups/AbstractStylePopup.h"

// Asks something that is answered with Yes or No. Without a handler either answer closes the popup.
class AbstractYesNoPopup : public AbstractStylePopup {
public:
    void open(Callback<> onShown) override;
    void close(Callback<> onClosed) override;

    void setYesHandler(PopupHandler handler) { _yesHandler = std::move(handler); }
    void setNoHandler(PopupHandler handler) { _noHandler = std::move(handler); }

protected:
    // Empty labels read "Yes" and "No".
    AbstractYesNoPopup(AbstractStylePopupType type, const std::string& title, const std::string& yesLabel = {},
        const std::string& noLabel = {});

    virtual void internalYesButtonHandler() { callHandler(_yesHandler); }
    virtual void internalNoButtonHandler() { callHandler(_noHandler); }

    PopupHandler _yesHandler;
    PopupHandler _noHandler;

private:
    std::shared_ptr<StyleButton> _yesButton;
};
