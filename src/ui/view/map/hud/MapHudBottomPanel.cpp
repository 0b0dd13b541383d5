/*
 * Shows and hides the play button and starts its animation a second after show(). A tap locks the
 * button until the receiver of the delegate calls back, so a receiver that never does leaves it
 * locked.
 */
#include "view/map/hud/MapHudBottomPanel.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "model/levels/LevelsModel.h"
#include "runtime/Numbers.h"
#include "tracking/ActionsTracker.h"
#include "view/components/buttons/StyleButton.h"

MapHudBottomPanel::MapHudBottomPanel(const LevelsModel& levels)
    : _levels(levels), _playButton(create<StyleButton>(ButtonStyle::GREEN_BIG_BUTTON)) {
    _playButton->setText(Assets::strings().upperCase(Assets::strings().common.buttons.playLastUserLevelLabel));
    _playButton->setScale(1.3);
    _playButton->setPreventMultiTap(true);
    _playButton->triggeredSignal().addFunction<&MapHudBottomPanel::playButton_triggeredHandler>(this);
    _container->addChild(_playButton);
}

void MapHudBottomPanel::show(bool animate) {
    // There is nothing left to play behind the last level.
    const LevelModel& level = _levels.maxPlayerLevel();
    _playButton->setVisible(!level.passed());
    auto& timers = single<FrameClock>().timers();
    // show() may come twice without a hide() between them, and only one start may wait.
    timers.cancel(_pulseStart);
    _pulseStart = timers.once(1s, lifetime(), [this] { _playButton->playAnimation(); });
    MapHudPanel::show(animate);
}

void MapHudBottomPanel::hide(bool animate) {
    // Otherwise the animation could start after the panel was hidden.
    single<FrameClock>().timers().cancel(_pulseStart);
    _playButton->stopAnimation();
    MapHudPanel::hide(animate);
}

void MapHudBottomPanel::setButtonHeight(double height) {
    // The origin is the middle of the lower edge: a button of 400 by 200 at height 150 goes to
    // (-200, -250), which puts its middle at (0, -150).
    _playButton->setPosition(-half(_playButton->widthWithScale()), -height - half(_playButton->heightWithScale()));
}

void MapHudBottomPanel::playButton_triggeredHandler() {
    ActionsTracker::trackAction(MapPlayLastUserLevelButtonUiTrackingAction());
    _playButton->setTouchable(false); // until the map is there; grey would look like a refusal
    playLastUserLevelButtonClickedDelegate.call({lifetime(), [this] { _playButton->setTouchable(true); }});
}
