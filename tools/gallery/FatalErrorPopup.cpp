/*
 * Shows the start of an error's message with two buttons, one of which copies the full details.
 * The details begin with the stack, and texts added later follow in their order. They are joined
 * only when the button is pressed, so anything added up to then is included.
 */
#include "FatalErrorPopup.h"

#include "assets/StringsAssetsBundle.h"
#include "runtime/Dates.h"
#include "runtime/Device.h"
#include "runtime/Error.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "util/DeviceHelper.h"
#include "util/replaceFirst.h"
#include "util/sprintf.h"
#include "view/components/text/UITextField.h"
#include "view/popups/PopupButtonsGroup.h"

#include <ctime>

namespace {

const CommonStrings& errorTexts() { return single<StringsAssetsBundle>().common; }

// In two lines.
std::string copyLabel() {
    std::string label = errorTexts().buttons.copyToClipboardLabel;
    // Only the space before the word is replaced: "Copy to clipboard" becomes "Copy to" above
    // "clipboard".
    replaceFirst(label, " clip", "\nclip");
    return label;
}

} // namespace

FatalErrorPopup::FatalErrorPopup(const Error& error)
    : AbstractStylePopup(AbstractStylePopupType::SMALL, false), _devInfoTexts{error.stack()} {
    constexpr std::size_t READABLE = 150;
    setTitle(errorTexts().fatalErrorPopupTitle);
    _buttons->setGap(20);
    _copyButton = _buttons->addButton(ButtonStyle::GREEN_SMALL_BUTTON, copyLabel());
    _copyButton->triggeredSignal().addFunction<&FatalErrorPopup::copyButton_triggeredHandler>(this);
    addOkButton(ButtonStyle::RED_SMALL_BUTTON, errorTexts().buttons.refreshLabel);
    const auto description = addDescriptionField({.height = 500});
    description->setY(235);
    // Cuts only what is shown; a shorter message passes whole.
    description->setText(std::string(error.what()).substr(0, READABLE));
}

void FatalErrorPopup::copyButton_triggeredHandler() {
    std::string info;
    for (const std::string& text : _devInfoTexts) {
        // The divider goes in front of each text but the first.
        info += (info.empty() ? "" : "\n\n------------------------------------------------\n\n") + text;
    }
    single<Device>().copyToClipboard(util::sprintf("Game: %s\nTime: %s\nMobile: %s\n\n%s", "Ember Pairs",
        dateText(1000.0 * std::time(nullptr)), DeviceHelper::isMobile(), info));

    _copyButton->setText(errorTexts().buttons.copiedLabel);
    // Switched off while it says that it has copied, so a second press can't start another timer.
    // The callback uses this object, which is why the timer is given its lifetime.
    _copyButton->setEnabled(false);
    single<EventLoop>().timers().once(1s, lifetime(), [this] {
        _copyButton->setText(copyLabel());
        _copyButton->setEnabled(true);
    });
}
