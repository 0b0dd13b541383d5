#pragma once

#include "actions/AbstractAction.h"
#include "display/SystemDialog.h"

// Shows one system dialog. It succeeds when the player leaves it by its last button.
class ShowSystemDialogAction : public AbstractAction {
public:
    explicit ShowSystemDialogAction(SystemDialog dialog) : _dialog(std::move(dialog)) {}

    const std::string& userInput() const { return _userInput; } // what he typed
    int selectedIndex() const { return _dialog.selectedRow; }

protected:
    void start() override;

private:
    void dialog_answeredHandler(const SystemDialogAnswer& answer);

    SystemDialog _dialog;
    std::string _userInput;
};
