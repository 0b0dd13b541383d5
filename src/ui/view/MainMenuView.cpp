#include "view/MainMenuView.h"

#include "assets/Assets.h"
#include "runtime/Device.h"
#include "runtime/Text.h"
#include "view/components/SettingsPanel.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/images/ScaleToFillImage.h"
#include "view/components/text/UITextField.h"

namespace {

constexpr int BUTTONS_TO_BOTTOM = 110;

} // namespace

MainMenuView::MainMenuView(const std::string& version)
    : _background(create<ScaleToFillImage>(Assets::preloaded().textures.splashBackground)),
      _playButton(create<StyleButton>(ButtonStyle::GREEN_BIG_BUTTON)), _settingsPanel(create<SettingsPanel>()),
      _version(create<UITextField>(UITextFonts::SMALL_FONT, 1, 0xFFFFFF)) {
    const std::string& play = Assets::strings().common.buttons.playLabel;
    _playButton->setText(upperCase(play, single<Device>().language()));
    _playButton->setPreventMultiTap(true);
    _playButton->triggeredSignal().addFunction<&MainMenuView::playButton_triggeredHandler>(this);
    _version->setText(version);
    addChild(_background);
    addChild(_playButton);
    addChild(_version);
    addChild(_settingsPanel);
}

void MainMenuView::draw() {
    _background->setSize(width(), height());
    _playButton->setPosition(
        (width() - _playButton->width()) / 2, height() - BUTTONS_TO_BOTTOM - _playButton->height());
    _settingsPanel->setPosition(20, height() - _settingsPanel->height() - 20);
    _version->setRect({(width() - 300) / 2, height() - 60, 300, 40});
    UIElement::draw();
}
