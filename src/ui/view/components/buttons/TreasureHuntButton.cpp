/*
 * Shows the remaining time of the hunt's phase on the button. The model's delegate and a timer of
 * one second both call update(), which reads everything afresh from the model, so no state is kept
 * here.
 */
#include "view/components/buttons/TreasureHuntButton.h"

#include "assets/Assets.h"
#include "model/treasureHunt/TreasureHuntModel.h"
#include "runtime/EventLoop.h"
#include "util/TimeUtil.h"
#include "view/components/text/UITextField.h"

TreasureHuntButton::TreasureHuntButton(TreasureHuntModel& hunt)
    : Button(Assets::common().textures.gui.treasure_button_map.get()), _hunt(hunt),
      _timeLeft(create<UITextField>(
          UITextFieldSettings{.font = UITextFonts::SMALL_FONT, .color = 0xFFFFFF, .autoScale = true})),
      _timer(single<EventLoop>().timers(), 1s, Callback<>::to<&TreasureHuntButton::update>(this)) {
    // Starting 0.45 of the width left of the middle centres a box 0.9 wide: for 200 it runs from
    // -90 to 90.
    _timeLeft->setRect({-width() * 0.45, height() / 2 - 106, width() * 0.9, 75});
    container().addChild(_timeLeft);
    hunt.changedDelegate.addFunction<&TreasureHuntButton::update>(this);
    update();
    _timer.start();
}

void TreasureHuntButton::update() {
    setVisible(_hunt.status() == TreasureHuntStatus::HUNTING_IN_PROGRESS);
    // Once the phase has run out the text stays at zero instead of going negative.
    const int seconds = std::max(_hunt.remainingSecondsToPhaseEnd(), 0);
    _timeLeft->setText(TimeUtil::secondsToStr(seconds, {.shortForm = true, .limit = 3}));
}
