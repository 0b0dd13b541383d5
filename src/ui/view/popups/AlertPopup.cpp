/*
 * Turns an alert type into a title, a picture and a badge, and lays them out in a small framed
 * popup with an OK button.
 */
#include "view/popups/AlertPopup.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "runtime/Numbers.h"

namespace {

// Holds references only, so what it is filled with must outlive it. The strings and textures
// belong to the asset bundles; a temporary string here would dangle.
struct Look {
    const std::string& title;
    const std::shared_ptr<Texture>& picture;
    const std::shared_ptr<Texture>& badge;
};

Look lookOf(AlertPopup::Type type) {
    const auto& texts = Assets::strings().common;
    const auto& gui = Assets::common().textures.gui;
    switch (type) {
    case AlertPopup::NO_INTERNET:
        return {texts.noInternetAlertTitle, gui.alert_connection, gui.crossmark_big};
    case AlertPopup::FACEBOOK_CONNECTED:
        return {texts.facebookConnectedAlertTitle, gui.alert_facebook, gui.checkmark_big};
    case AlertPopup::FACEBOOK_DISCONNECTED:
        return {texts.facebookDisconnectedAlertTitle, gui.alert_facebook, gui.crossmark_big};
    case AlertPopup::CONNECTION_ERROR:
        return {texts.connectionErrorAlertTitle, gui.alert_connection, gui.crossmark_big};
    case AlertPopup::STORE_CONNECTION_ERROR:
        break;
    }
    // STORE_CONNECTION_ERROR leaves the switch and ends here, so each path returns a look.
    return {texts.storeConnectionErrorAlertTitle, gui.alert_connection, gui.crossmark_big};
}

} // namespace

AlertPopup::AlertPopup(Type type) : AbstractStylePopup(AbstractStylePopupType::SMALL, false) {
    const Look look = lookOf(type);
    setTitle(look.title);
    const auto picture = create<Image>(look.picture);
    picture->setPosition(half(_contentContainer->width() - picture->width()), 285);
    _contentContainer->addChild(picture);
    const auto badge = create<Image>(look.badge);
    // The badge is placed relative to the picture and moves with changes to it. In the content
    // 1078 wide, a picture of 400 stands at x = 339, and the badge at 339 + 176 = 515 and 285 +
    // 222 = 507.
    badge->setPosition(picture->x() + 176, picture->y() + 222);
    _contentContainer->addChild(badge);
    addOkButton(ButtonStyle::GREEN_SMALL_BUTTON, Assets::strings().common.buttons.okLabel);
}
