/*
 * Builds dialogs from the caller's texts and runs each as a ShowSystemDialogAction, and passes the
 * screen's activation and deactivation on to its delegates. The methods differ in what they fill
 * in: an input, rows or just buttons. They share one rule, the confirming button last, because the
 * action takes the last one for success. The returned action holds the outcome with the text or
 * the row.
 */
#include "service/system/SystemService.h"

#include "display/Screen.h"
#include "display/SystemDialogs.h"
#include "runtime/Single.h"
#include "service/system/ShowSystemDialogAction.h"
#include "util/ErrorFactory.h"

SystemService::SystemService() {
    auto& screen = single<Screen>();
    screen.activatedSignal.addFunction<&SystemService::screen_activatedHandler>(this);
    screen.deactivatedSignal.addFunction<&SystemService::screen_deactivatedHandler>(this);
}

SystemService::~SystemService() { single<SystemDialogs>().cancelAll(); }

std::shared_ptr<ShowSystemDialogAction> SystemService::showInputDialog(const std::string& title,
    const std::string& message, const std::string& confirmLabel, const std::string& cancelLabel) {
    SystemDialog dialog{.title = title, .text = message, .input = SystemDialog::Input(), .buttons = {confirmLabel}};
    // "Cancel" and "OK" become {"Cancel", "OK"}, while an empty cancelLabel leaves {"OK"}.
    if (!cancelLabel.empty()) {
        dialog.buttons.insert(dialog.buttons.begin(), cancelLabel);
    }
    return performAction<ShowSystemDialogAction>(std::move(dialog));
}

std::shared_ptr<ShowSystemDialogAction> SystemService::showModalYesNoDialog(
    const std::string& title, const std::string& message, const std::string& yesLabel, const std::string& noLabel) {
    // The buttons stand the other way round than the parameters. A no ends the action as failed,
    // with an empty error text.
    return performAction<ShowSystemDialogAction>(
        SystemDialog{.title = title, .text = message, .buttons = {noLabel, yesLabel}});
}

std::shared_ptr<ShowSystemDialogAction> SystemService::showModalConfirmationDialog(
    const std::string& title, const std::string& message, const std::string& buttonLabel) {
    return performAction<ShowSystemDialogAction>(
        SystemDialog{.title = title, .text = message, .buttons = {buttonLabel}});
}

std::shared_ptr<ShowSystemDialogAction> SystemService::showPicker(const std::string& title,
    std::vector<std::string> items, int selectedIndex, const std::string& doneLabel, const std::string& cancelLabel) {
    // Asked before the list is moved into the dialog, since items can't be relied on after that.
    if (items.empty()) {
        ErrorFactory::throwArgumentMissingError(this, "items", "showPicker");
    }
    // The row at first goes into the same field that later takes the answer, so after a cancel
    // selectedIndex() still gives the row passed in here.
    return performAction<ShowSystemDialogAction>(SystemDialog{
        .title = title, .rows = std::move(items), .selectedRow = selectedIndex, .buttons = {cancelLabel, doneLabel}});
}
