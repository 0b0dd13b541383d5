/*
 * Shows the level's name, switches for music and sound, and buttons to quit or continue. The
 * switches act on the sound controller at once and keep no state here except whether their strike
 * line is visible. Quitting goes through a confirmation, while continuing is the base class's OK
 * button.
 */
#include "view/popups/level/GamePausePopup.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/levels/LevelId.h"
#include "runtime/Numbers.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/icons/EnergyLoseIcon.h"
#include "view/popups/PopupButtonsGroup.h"
#include "view/popups/WideTitleComponent.h"
#include "view/sound/SoundController.h"

GamePausePopup::GamePausePopup(const LevelId& level) : AbstractWideTitleAndButtonsPopup(Band::BIG, false) {
    const auto& gui = Assets::common().textures.gui;
    const auto& strings = Assets::strings().common;
    _title->setText(Assets::strings().upperCase(strings.getLevelName(level.levelGlobalIndex() + 1)));
    // The function given must flip the setting and return the new state, since the strike line
    // follows the returned value.
    addSwitch(440, gui.settings_button_music, SoundController::musicEnabled(), &SoundController::toggleMusic);
    addSwitch(660, gui.settings_button_sound, SoundController::soundEnabled(), &SoundController::toggleSound);

    const auto description = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
        .sizeMultiplier = 1.2,
        .color = TextFactory::BROWN_DARK_COLOR,
        .wordWrap = true,
        .autoScale = true});
    description->setText(strings.gamePausePopupDescription);
    description->setRect({-20, 285, 1140, 300});
    _contentContainer->addChild(description);

    // Quitting costs something, so this button only opens the confirmation and doesn't call the
    // close handler itself.
    _buttons->addButton(ButtonStyle::RED_SMALL_BUTTON, strings.buttons.quitLabel, create<EnergyLoseIcon>())
        ->triggeredSignal()
        .addFunction(Callback<>(lifetime(), [this] { showConfirmation(); }));
    addOkButton(ButtonStyle::GREEN_BIG_BUTTON, strings.buttons.continueLabel);
}

// A line strikes out what is off.
void GamePausePopup::addSwitch(double x, const std::shared_ptr<Texture>& icon, bool on, bool (*toggle)()) {
    const auto& gui = Assets::common().textures.gui;
    const auto panel = create<Image>(gui.square_panel);
    panel->setScale(1.15);
    const auto key = create<UIElement>();
    // The key needs its size before addSign() runs, which centres each sign by it and lifts it by
    // 4: a sign 100 high in a key 200 high stands at 46.
    key->setWidth(panel->width());
    key->setHeight(panel->height());
    key->addChild(panel);
    const auto addSign = [&key](const std::shared_ptr<Texture>& texture) {
        const auto sign = create<Image>(texture);
        sign->setScale(1.2);
        sign->setPosition(half(key->width() - sign->width()), half(key->height() - sign->height()) - 4);
        key->addChild(sign);
        return sign;
    };
    addSign(icon);
    // Added after the icon, so it lies over it. If the setting is on at the start, the line is
    // hidden, and the first tap returns false and shows it.
    const auto strike = addSign(gui.settings_button_strike_line);
    strike->setVisible(!on);

    const auto button = create<Button>(key);
    // The x given is the button's middle, and 168 is the middle of its height.
    button->setPosition(x - half(button->width()), 168 - half(button->height()));
    // The strike line is captured as a bare pointer and relies on the key, which sits in the
    // button, to keep it alive.
    button->triggeredSignal().addFunction(
        Callback<>(lifetime(), [strike = strike.get(), toggle] { strike->setVisible(!toggle()); }));
    _contentContainer->addChild(button);
}
