#include "view/components/SettingsPanel.h"

#include "assets/Assets.h"
#include "runtime/Numbers.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/buttons/ToggleButton.h"
#include "view/components/images/ImageScale3.h"
#include "view/components/layouts/HorizontalLayout.h"
#include "view/sound/SoundController.h"

namespace {

constexpr double GAP = 25;

std::shared_ptr<ToggleButton> createSwitch(const std::shared_ptr<Texture>& texture, bool on) {
    auto button =
        create<ToggleButton>(texture, Assets::common().textures.gui.settings_button_strike_line, Point{-50, -45});
    button->setSelected(on);
    return button;
}

} // namespace

SettingsPanel::SettingsPanel()
    : _iconsBg(create<ImageScale3>(Assets::common().textures.gui.settings_bg, 2, 31)),
      _button(create<Button>(Assets::common().textures.gui.settings_button.get())),
      _musicButton(
          createSwitch(Assets::common().textures.gui.settings_button_music, SoundController::musicEnabled())),
      _soundButton(
          createSwitch(Assets::common().textures.gui.settings_button_sound, SoundController::soundEnabled())) {
    setWidth(_button->width());
    setHeight(_button->height());
    _iconsBg->setPosition(half(width()), half(height() - _iconsBg->height()));
    _iconsBg->setSize(0, _iconsBg->height());
    addChild(_iconsBg);
    addChild(_button);
    _iconsPad->setX(width() + GAP);
    _iconsPad->setVisible(false);
    _iconsPad->setLayout(std::make_unique<HorizontalLayout>(
        LineLayout::Options{.gap = 15, .adjustContainerBothSizes = true, .skipInvisibleItems = true}));
    addChild(_iconsPad);
    addButton(_musicButton);
    addButton(_soundButton);

    _button->triggeredSignal().addFunction<&SettingsPanel::gear_triggeredHandler>(this);
    _musicButton->triggeredSignal().addFunction<&SettingsPanel::musicButton_triggeredHandler>(this);
    _soundButton->triggeredSignal().addFunction<&SettingsPanel::soundButton_triggeredHandler>(this);
}

void SettingsPanel::addButton(std::shared_ptr<Button> button) { _iconsPad->addChild(std::move(button)); }

void SettingsPanel::close() {
    if (!std::exchange(_opened, false)) {
        return;
    }
    const auto hide = [this] { _iconsPad->setVisible(false); };
    tween(*_iconsPad, {{ALPHA, 0}}, 0.1, {.curve = "easeInQuad"});
    tween(*_iconsBg, {{WIDTH, 0}}, 0.1,
        {.delay = 0.05,
            .curve = "easeInQuad",
            .onStep = Callback<>::to<&ImageScale3::draw>(_iconsBg.get()),
            .onDone = {_iconsPad->lifetime(), hide}});
}

void SettingsPanel::open() {
    _opened = true;
    _iconsPad->draw();
    _iconsPad->setY(half(height() - _iconsPad->height()) - 2);
    _iconsPad->setVisible(true);
    _iconsPad->setAlpha(0);
    tween(*_iconsPad, {{ALPHA, 1}}, 0.1, {.delay = 0.05, .curve = "easeOutQuad"});
    tween(*_iconsBg, {{WIDTH, _iconsPad->right() - _iconsBg->x() + GAP}}, 0.1,
        {.curve = "easeOutQuad", .onStep = Callback<>::to<&ImageScale3::draw>(_iconsBg.get())});
}

void SettingsPanel::gear_triggeredHandler() {
    const auto& sounds = Assets::common().sounds; // the button plays it after this
    _button->setTapSound(_opened ? sounds.settingsPanelClose : sounds.settingsPanelOpen);
    _opened ? close() : open();
}

void SettingsPanel::musicButton_triggeredHandler() { _musicButton->setSelected(SoundController::toggleMusic()); }

void SettingsPanel::soundButton_triggeredHandler() { _soundButton->setSelected(SoundController::toggleSound()); }
