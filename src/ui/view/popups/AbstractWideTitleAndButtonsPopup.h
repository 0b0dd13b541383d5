#pragma once

#include "view/components/buttons/StyleButton.h"
#include "view/popups/AbstractWideStylePopup.h"
#include "view/popups/GameQuitConfirmationPopup.h"

class PopupButtonsGroup;
class WideTitleComponent;

// A band with a title on its upper edge and buttons at its foot. Its close button leaves the level, and asks first.
class AbstractWideTitleAndButtonsPopup : public AbstractWideStylePopup {
public:
    void setOkHandler(PopupHandler handler) { _okHandler = std::move(handler); }
    // The player has left the level. By then the popup is off the screen.
    void setCloseHandler(PopupHandler handler) { _closeHandler = std::move(handler); }

    void close(Callback<> onClosed) override;

protected:
    explicit AbstractWideTitleAndButtonsPopup(Band band, bool withCloseButton = true, int verticalOffset = 0);

    // It pulses once the popup is shown.
    std::shared_ptr<StyleButton> addOkButton(
        ButtonStyle style, const std::string& label, std::shared_ptr<DisplayObject> icon = {});

    // For the popup's own quit buttons too.
    void showConfirmation(GameQuitConfirmationPopup::Type type = GameQuitConfirmationPopup::Type::NORMAL_TYPE);
    virtual void internalQuitButtonHandler();

    void onShowComplete() override;

    std::shared_ptr<WideTitleComponent> _title;
    std::shared_ptr<PopupButtonsGroup> _buttons;
    PopupHandler _okHandler;
    PopupHandler _closeHandler;

private:
    void okButton_triggeredHandler() { callHandler(_okHandler); }
    void closeButton_triggeredHandler() { showConfirmation(); }

    std::shared_ptr<StyleButton> _okButton;
};
