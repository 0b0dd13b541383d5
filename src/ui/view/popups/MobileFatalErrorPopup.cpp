/*
 * Builds a popup with a refresh and a report button, and takes a report from the tap to the answer
 * of the backend. A tap opens a system dialog with a text input; its answer is kept in _feedback
 * and sent through the logger. The outcome either puts thanks on the button or makes it usable
 * again, and a later dialog starts with the kept text.
 */
#include "view/popups/MobileFatalErrorPopup.h"

#include "actions/InstantAction.h"
#include "assets/StringsAssetsBundle.h"
#include "display/SystemDialogs.h"
#include "runtime/Numbers.h"
#include "runtime/Single.h"
#include "service/backend/BackendLogger.h"
#include "util/replaceFirst.h"
#include "view/components/CharacterComponent.h"
#include "view/components/text/UITextField.h"
#include "view/popups/PopupButtonsGroup.h"

namespace {

const CommonStrings& texts() { return single<StringsAssetsBundle>().common; }

// So they get as large as their neighbours.
std::string inTwoLines(std::string label) {
    // The limit counts bytes: a label of 7 stays as it is, one of 9 is broken at its first space.
    constexpr std::size_t LONG = 8;
    if (label.size() > LONG) {
        replaceFirst(label, " ", "\n");
    }
    return label;
}

std::shared_ptr<AbstractAction> reportProblem(const std::string& feedback) {
    BackendLogger* const logger = BackendLogger::getFromLoggers();
    // Without a logger an InstantAction stands in, so the caller has an action to wait for in both
    // cases.
    return logger ? logger->reportProblem(feedback) : create<InstantAction>(false);
}

} // namespace

MobileFatalErrorPopup::MobileFatalErrorPopup() : AbstractStylePopup(AbstractStylePopupType::BIG, false) {
    setTitle(texts().fatalErrorPopupTitle);
    _buttons->setGap(20);
    addOkButton(ButtonStyle::RED_SMALL_BUTTON, inTwoLines(texts().buttons.refreshLabel));
    _reportButton =
        _buttons->addButton(ButtonStyle::GREEN_SMALL_BUTTON, inTwoLines(texts().buttons.reportProblemLabel));
    _reportButton->triggeredSignal().addFunction<&MobileFatalErrorPopup::reportButton_triggeredHandler>(this);

    const auto description = addDescriptionField({.height = 500, .sizeMultiplier = 0.95});
    description->setY(200);
    description->setText(texts().fatalErrorPopupDescription);

    _character = create<CharacterComponent>(CharacterComponent::FACEPALM);
    _character->setScale(0.7);
    _character->setPosition(half(_contentContainer->width()), 1180);
    _contentContainer->addChild(_character);
}

void MobileFatalErrorPopup::reportButton_triggeredHandler() {
    single<SystemDialogs>().show({.title = texts().fatalErrorFeedbackTitle,
                                     .text = texts().fatalErrorFeedbackMessage,
                                     .input = SystemDialog::Input{.text = _feedback},
                                     .buttons = {texts().buttons.reportProblemLabel}},
        Callback<const SystemDialogAnswer&>::to<&MobileFatalErrorPopup::dialog_answeredHandler>(this));
}

void MobileFatalErrorPopup::dialog_answeredHandler(const SystemDialogAnswer& answer) {
    // An answer without a button ends here, before _feedback is touched, so the text of an earlier
    // attempt stays.
    if (answer.button.empty()) {
        return;
    }
    _feedback = answer.text;
    // Disabled before sending, so that a second tap can't start another report meanwhile. Only a
    // failure enables it again.
    _reportButton->setEnabled(false);
    const auto sent = [this](const AbstractAction& action) {
        if (action.success()) {
            _reportButton->setText(inTwoLines(texts().buttons.thankYouLabel));
        } else {
            _reportButton->setEnabled(true);
        }
    };
    // An empty text goes out as a marker, while _feedback itself stays empty for the next dialog.
    // The handler captures this and is therefore bound to the popup's lifetime.
    reportProblem(_feedback.empty() ? "[EMPTY]" : _feedback)->triggerOnComplete(lifetime(), sent);
}
