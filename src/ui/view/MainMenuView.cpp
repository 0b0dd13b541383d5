/*
 * Builds the title screen, lays it out from its width and height, and lets the player log out. The
 * constructor wires the buttons and the connection delegate, then runs the connection handler once
 * by hand to set the first state. Later changes of the connection come through the same handler,
 * which brings the buttons up to date and lays the screen out again. Logging out goes from the
 * button through a question to a disconnect, and leaves the buttons' state to that handler.
 */
#include "view/MainMenuView.h"

#include "assets/Assets.h"
#include "model/ApplicationModel.h"
#include "runtime/Device.h"
#include "runtime/Text.h"
#include "service/ApplicationService.h"
#include "view/components/SettingsPanel.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/buttons/ToggleButton.h"
#include "view/components/images/ScaleToFillImage.h"
#include "view/components/social/FacebookConnectButton.h"
#include "view/components/text/UITextField.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/YesNoAlertPopup.h"

#include <algorithm>

MainMenuView::MainMenuView(const std::string& version, ApplicationModel& model)
    : _facebook(model.facebook), _background(create<ScaleToFillImage>(Assets::preloaded().textures.splashBackground)),
      _playButton(create<StyleButton>(ButtonStyle::GREEN_BIG_BUTTON, StyleButton::MAIN_LABEL_SIZE)),
      _connectButton(create<FacebookConnectButton>(model.fbConnectReward)),
      _connection(*_connectButton, _facebook, model.services.network), _settingsPanel(create<SettingsPanel>()),
      _logOutButton(create<ToggleButton>(Assets::common().textures.gui.settings_button_fb,
          Assets::common().textures.gui.settings_button_strike_line, Point{-50, -45})),
      _version(create<UITextField>(UITextFonts::SMALL_FONT, 1, 0xFFFFFF)) {
    const std::string& play = Assets::strings().common.buttons.playLabel;
    _playButton->setText(upperCase(play, single<Device>().language()));
    _playButton->setPreventMultiTap(true);
    _playButton->triggeredSignal().addFunction<&MainMenuView::playButton_triggeredHandler>(this);
    _logOutButton->setSelected(false);
    _logOutButton->triggeredSignal().addFunction<&MainMenuView::logOutButton_triggeredHandler>(this);
    _settingsPanel->addButton(_logOutButton);
    _version->setText(version);
    // Later children lie over earlier ones, so the background has to come first, and the settings
    // come last.
    addChild(_background);
    addChild(_connectButton);
    addChild(_playButton);
    addChild(_version);
    addChild(_settingsPanel);
    model.services.facebook.connectedStateChangedDelegate
        .addFunction<&MainMenuView::facebook_connectedStateChangedHandler>(this);
    // The delegate tells only of changes, so the present state is applied here. This also calls
    // draw(), and so has to wait until everything above is set up.
    facebook_connectedStateChangedHandler();
}

// The wider the screen, the less room there is below the picture: first the buttons move down, and then they stand side
// by side, as soon as the open settings fit beside them.
void MainMenuView::draw() {
    constexpr int GAP = 10;
    const bool low = width() > 0.9 * height();
    const bool sideBySide = width() > 1.04 * height();
    _background->setSize(width(), height());
    double bottom = height() - (low ? 50 : 110);
    double playX = (width() - _playButton->width()) / 2;
    if (_connectButton->visible() && sideBySide) {
        _connectButton->setPosition(
            width() - 280 - _connectButton->width(), height() - 20 - _connectButton->height());
        // The play button stays centred unless it would come too near. With a screen of 1400 x
        // 1000 and both buttons 300 wide, the connect button is at 820, and the play button moves
        // from 550 to 510.
        playX = std::min(playX, _connectButton->x() - GAP - _playButton->width());
    } else if (_connectButton->visible()) {
        // Stacks from below: bottom is the lower edge for whatever comes next. With a height of
        // 1000, a width of 800 and a connect button 80 high, that button stands at 810 and the
        // play button ends at 800.
        bottom -= _connectButton->height();
        _connectButton->setPosition((width() - _connectButton->width()) / 2, bottom);
        bottom -= GAP;
    }
    _playButton->setPosition(playX, bottom - _playButton->height());
    _settingsPanel->setPosition(20, height() - _settingsPanel->height() - 20);
    _version->setRect({(width() - 300) / 2, height() - (low ? 45 : 60), 300, 40});
    UIElement::draw();
}

void MainMenuView::logOutButton_triggeredHandler() {
    const auto& texts = Assets::strings().common.popups.disconnectPopup;
    const auto question = create<YesNoAlertPopup>(texts.title, texts.text, texts.yesButtonText, texts.noButtonText);
    // The handler uses this view, so it is tied to the view's lifetime.
    question->setYesHandler({lifetime(), [this](AbstractPopup& popup) {
                                 PopupsLayer::getInstance()->deletePopup(popup);
                                 logOut();
                             }});
    PopupsLayer::getInstance()->add(question, {.forced = true});
}

void MainMenuView::logOut() {
    _settingsPanel->close();
    _facebook.disconnect();
}

// The layout depends on whether the connect button is visible, so draw() has to come after the
// buttons' state is updated.
void MainMenuView::facebook_connectedStateChangedHandler() {
    _settingsPanel->close();
    _logOutButton->setVisible(_facebook.connected());
    _connection.updateButtonsState();
    draw();
}
