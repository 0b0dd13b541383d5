#pragma once

#include "view/components/CharacterComponent.h"
#include "view/popups/AbstractYesNoPopup.h"

// Asks whether the player really wants to leave the level, in place of the popup that is open. When he returns, that
// popup comes back. When he quits, the rabbit says farewell before the level ends.
class GameQuitConfirmationPopup : public AbstractYesNoPopup {
public:
    enum class Type { NORMAL_TYPE, LOSE_LIFE_TYPE }; // the second doesn't ask, and says farewell at once

    // The handler gets the popup that was open. That is disposed afterwards, unless it was added again.
    static void show(PopupHandler quitHandler, Type type = Type::NORMAL_TYPE);

    GameQuitConfirmationPopup(std::shared_ptr<AbstractPopup> askingPopup, PopupHandler quitHandler, Type type);

    void open(Callback<> onShown) override;

protected:
    void internalYesButtonHandler() override;
    void internalNoButtonHandler() override { sayFarewell(); }
    void onDispose() override;

private:
    void setCharacter(CharacterComponent::Mood mood);
    void sayFarewell();
    void quit();

    std::shared_ptr<AbstractPopup> _askingPopup;
    PopupHandler _quitHandler;
    std::shared_ptr<UITextField> _descriptionField;
    bool _quitConfirmed;
};
