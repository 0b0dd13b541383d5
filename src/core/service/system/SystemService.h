#pragma once

#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

#include <memory>
#include <string>
#include <vector>

class ShowSystemDialogAction;

// The device's own dialogs, and its word that the game was put away or is back. Dialogs stand above everything, one at
// a time, and need nothing of the game.
class SystemService : public Disposable {
public:
    SystemService();
    // A dialog that is still open closes as cancelled.
    ~SystemService() override;

    Delegate<> appMaximizedDelegate;
    Delegate<> appMinimizedDelegate;

    // Asks for a text. Without a label for cancelling, the player can only confirm.
    std::shared_ptr<ShowSystemDialogAction> showInputDialog(const std::string& title, const std::string& message,
        const std::string& confirmLabel, const std::string& cancelLabel = {});
    // Succeeds with a yes.
    std::shared_ptr<ShowSystemDialogAction> showModalYesNoDialog(const std::string& title, const std::string& message,
        const std::string& yesLabel, const std::string& noLabel);
    std::shared_ptr<ShowSystemDialogAction> showModalConfirmationDialog(
        const std::string& title, const std::string& message, const std::string& buttonLabel);
    // Lets the player choose one of the items, of which there must be one.
    std::shared_ptr<ShowSystemDialogAction> showPicker(const std::string& title, std::vector<std::string> items,
        int selectedIndex, const std::string& doneLabel, const std::string& cancelLabel);

private:
    void screen_activatedHandler() { appMaximizedDelegate.call(); }
    void screen_deactivatedHandler() { appMinimizedDelegate.call(); }
};
