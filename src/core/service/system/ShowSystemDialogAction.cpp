/*
 * Runs a system dialog as an action: start() shows it, and the answer decides between success and
 * failure.
 */
#include "service/system/ShowSystemDialogAction.h"

#include "display/SystemDialogs.h"
#include "runtime/Single.h"

void ShowSystemDialogAction::start() {
    AbstractAction::start();
    single<SystemDialogs>().show(
        _dialog, Callback<const SystemDialogAnswer&>::to<&ShowSystemDialogAction::dialog_answeredHandler>(this));
}

void ShowSystemDialogAction::dialog_answeredHandler(const SystemDialogAnswer& answer) {
    // The button is told by its label, so the labels of a dialog must differ, and there must be at
    // least one. A single button is also the last and thus confirms.
    if (answer.button != _dialog.buttons.back()) {
        const bool isQuestion = !_dialog.input && _dialog.rows.empty(); // to which no is an answer
        setComplete(false, isQuestion ? "" : "Cancelled by user.");
        return;
    }
    // Text and row are stored before setComplete(), so that whoever hears of the completion can
    // read them.
    _userInput = answer.text;
    _dialog.selectedRow = answer.selectedRow;
    setComplete();
}
