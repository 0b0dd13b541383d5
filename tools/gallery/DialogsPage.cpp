#include "Page.h"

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
        single<SystemDialogs>().show(
            dialog, Callback<const SystemDialogAnswer&>::to<&DialogPage::dialogs_answeredHandler>(this));
    }

protected:
    void onDispose() override {
        single<SystemDialogs>().cancelAll();
        Page::onDispose();
    }

private:
    void dialogs_answeredHandler(const SystemDialogAnswer& answer) {
        _answer->setText(answer.button.empty() ? "cancelled" : answer.button + "\n" + answer.text);
    }

    std::shared_ptr<TextField> _answer = add(0, 400, create<TextField>(SIZE, 600));
};

} // namespace

std::vector<PageEntry> listDialogPages() {
    return {
        {"dialog-question",
            [] {
                return create<DialogPage>(SystemDialog{.title = "New version",
                    .text = "A new version of the game is available.",
                    .buttons = {"Later", "Update"}});
            }},
        {"dialog-purchase",
            [] {
                return create<DialogPage>(testDialog({.title = "Testkauf",
                                                         .text = "In diesem Shop wird nichts bezahlt.",
                                                         .buttons = {"Abbrechen", "Kaufen"}},
                    {.goods = "550 Münzen", .price = "4,99 USD", .badEnds = {"Decline", "Pay later", "Crash"}}));
            }},
        {"dialog-request",
            [] {
                return create<DialogPage>(testDialog(
                    {.title = "Test request", .text = "No real person gets it.", .buttons = {"Cancel", "Send"}},
                    {.message = "Please send me a life!",
                        .people = {"Fuchs Test", "Коала Test", "Πάντα Test"},
                        .morePeople = "and 4 more"}));
            }},
        {"dialog-text",
            [] {
                return create<DialogPage>(SystemDialog{.title = "Geri bildirim",
                    .text = "Ne olduğunu buraya yaz. Her mesajı dikkatle okuyoruz.",
                    .input = SystemDialog::Input{.text = "The hammer hit a pair and then the board was empty"},
                    .buttons = {"Rapor gönder"}});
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
