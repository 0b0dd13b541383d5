/*
 * Lists gallery pages that each open one kind of system dialog and then show the answer as text.
 * An entry pairs a name with a function, so a dialog is put together and opened only when its page
 * is created. DialogPage passes the dialog to the shared SystemDialogs and gets the result through
 * a callback; leaving the page cancels what is still open.
 */
#include "Page.h"

#include "assets/Assets.h"
#include "display/SystemDialogs.h"
#include "display/TextField.h"
#include "outside/testDialog.h"
#include "runtime/Single.h"

namespace {

// Opens a system dialog and shows how it was left.
class DialogPage : public Page {
public:
    explicit DialogPage(const SystemDialog& dialog) {
        _answer->setSystemFont(60);
        _answer->setColor(0xFFFFFF);
        // The answer field is ready by now, because member initialisers run before the
        // constructor's body. So the handler can write to it however soon it is called.
        single<SystemDialogs>().show(
            dialog, Callback<const SystemDialogAnswer&>::to<&DialogPage::dialogs_answeredHandler>(this));
    }

protected:
    void onDispose() override {
        // The callback was made for this page, so the dialog is cancelled before the base class
        // takes the page apart. The call names no dialog and isn't limited to the one opened here.
        single<SystemDialogs>().cancelAll();
        Page::onDispose();
    }

private:
    void dialogs_answeredHandler(const SystemDialogAnswer& answer) {
        // An empty button name stands for a dialog left without a choice. Otherwise the button is
        // on the first line and the entered text below it; without text the second line stays
        // empty.
        _answer->setText(answer.button.empty() ? "cancelled" : answer.button + "\n" + answer.text);
    }

    std::shared_ptr<TextField> _answer = add(0, 400, create<TextField>(SIZE, 600));
};

// Looked up at each call, and the entries below call it only when they are opened. The list itself
// can therefore be built without touching the strings.
const CommonStrings& texts() { return Assets::strings().common; }

} // namespace

std::vector<PageEntry> listDialogPages() {
    return {
        {"dialog-question",
            [] {
                // Fields named like this must follow the order of their declaration in the struct,
                // here and in the entries below; C++ rejects another order.
                return create<DialogPage>(SystemDialog{.title = texts().localNotifications.versionsTitle,
                    .text = texts().localNotifications.versionsUpdateAvailableMessage,
                    .buttons = {texts().localNotifications.versionsUpdateAvailableCancelLabel,
                        texts().localNotifications.versionsUpdateAvailableApplyLabel}});
            }},
        {"dialog-purchase",
            [] {
                // testDialog takes the plain dialog and the details of a purchase, and its result
                // opens like any other dialog. The next entry uses it with a message and people
                // instead.
                return create<DialogPage>(
                    testDialog({.title = texts().testWorld.purchaseTitle,
                                   .text = texts().testWorld.purchaseText,
                                   .buttons = {texts().buttons.cancelLabel, texts().buttons.buyLabel}},
                        {.goods = texts().getCoins(550),
                            .price = "4,99 USD",
                            .badEnds = {"Decline", "Pay later", "Crash"}}));
            }},
        {"dialog-request",
            [] {
                return create<DialogPage>(
                    testDialog({.title = texts().testWorld.requestTitle,
                                   .text = texts().testWorld.messageText,
                                   .buttons = {texts().buttons.cancelLabel, texts().buttons.sendLabel}},
                        {.message = "Please send me a life!",
                            .people = {"Fuchs Test", "Коала Test", "Πάντα Test"},
                            .morePeople = texts().testWorld.getMorePeople(4)}));
            }},
        {"dialog-text",
            [] {
                // The input starts with a text already in it, and there is a single button.
                return create<DialogPage>(SystemDialog{.title = texts().fatalErrorFeedbackTitle,
                    .text = texts().fatalErrorFeedbackMessage,
                    .input = SystemDialog::Input{.text = "The hammer hit a pair and then the board was empty"},
                    .buttons = {texts().buttons.reportProblemLabel}});
            }},
        {"dialog-choice",
            [] {
                return create<DialogPage>(SystemDialog{.title = "Language",
                    .rows = {"Deutsch", "English", "Français"},
                    .selectedRow = 1,
                    .buttons = {"Cancel", "Done"}});
            }},
    };
}
