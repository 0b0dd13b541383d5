/*
 * Lists pages that each open one popup, with the texts and values it needs to appear without a
 * running game. An entry holds only a name and a function; the popup is made when that function is
 * called, and each call makes a new one. Popups that take plain arguments go through page(), the
 * others have a lambda of their own.
 */
#include "FatalErrorPopup.h"
#include "PopupPage.h"

#include "assets/Assets.h"
#include "runtime/Error.h"
#include "view/components/icons/EnergyLoseIcon.h"
#include "view/popups/AbstractWideTitleAndButtonsPopup.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/AnimationAndTextPopup.h"
#include "view/popups/GameQuitConfirmationPopup.h"
#include "view/popups/MobileFatalErrorPopup.h"
#include "view/popups/PopupButtonsGroup.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/StatePreloaderPopup.h"
#include "view/popups/WideTitleComponent.h"
#include "view/popups/YesNoAlertPopup.h"

namespace {

const CommonStrings& texts() { return Assets::strings().common; }

// Uses only what its base class offers, to show the band with a title and two buttons; the offset
// is handed on to the base.
class BandPopup : public AbstractWideTitleAndButtonsPopup {
public:
    explicit BandPopup(int verticalOffset) : AbstractWideTitleAndButtonsPopup(Band::BIG, true, verticalOffset) {
        _title->setText(Assets::strings().upperCase(texts().getLevelName(17)));
        _buttons->addButton(ButtonStyle::RED_SMALL_BUTTON, texts().buttons.quitLabel, create<EnergyLoseIcon>());
        addOkButton(ButtonStyle::GREEN_BIG_BUTTON, texts().buttons.continueLabel);
    }
};

// Copies the arguments into the returned function, since the page is created after this call has
// ended. Their types are deduced, so a null pointer must be written as nullptr: a 0 would be kept
// as an int, which doesn't convert to a pointer any more.
template <class Popup, class... Arguments>
std::function<std::shared_ptr<Page>()> page(Arguments... arguments) {
    return [=] { return create<PopupPage>(create<Popup>(arguments...)); };
}

} // namespace

std::vector<PageEntry> listPopupPages() {
    using Type = GameQuitConfirmationPopup::Type;
    return {
        {"popup-alert", page<AlertPopup>(AlertPopup::FACEBOOK_CONNECTED)},
        {"popup-offline", page<AlertPopup>(AlertPopup::NO_INTERNET)},
        {"popup-question",
            [] {
                // Read only when the page is opened, so that making the list doesn't need the
                // strings.
                const auto& question = texts().popups.disconnectPopup;
                return create<PopupPage>(create<YesNoAlertPopup>(
                    question.title, question.text, question.yesButtonText, question.noButtonText));
            }},
        {"popup-figure",
            [] {
                const auto& billing = texts().popups.billingServiceNotSupportedPopup;
                return create<PopupPage>(create<AnimationAndTextPopup>(AnimationAndTextPopup::Content{
                    .type = AbstractStylePopupType::BIG,
                    .withCloseButton = true,
                    .title = billing.title,
                    .description = billing.description,
                    .animation = &Assets::common().animations.character,
                    .armatureName = "facepalm",
                }));
            }},
        {"popup-quit", page<GameQuitConfirmationPopup>(nullptr, PopupHandler(), Type::NORMAL_TYPE)},
        {"popup-farewell", page<GameQuitConfirmationPopup>(nullptr, PopupHandler(), Type::LOSE_LIFE_TYPE)},
        {"popup-error", page<MobileFatalErrorPopup>()},
        {"popup-stack", page<FatalErrorPopup>(Error("GameField: There is no tile 7 in the layout", 0, "the stack"))},
        {"popup-loading", page<StatePreloaderPopup>()},
        {"popup-band", page<BandPopup>(0)},
        {"popup-band-below", page<BandPopup>(-150)},
    };
}
