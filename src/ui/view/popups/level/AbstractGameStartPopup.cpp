/*
 * Lays out the stars, the goals and the power-ups for a level, and turns the OK button into the
 * start of a game. One power-ups panel is made first, put into a titled frame, and asked for its
 * selection only when the button is pressed. If there is no energy at that moment, the play
 * handler isn't called and the refill popup is put up instead.
 */
#include "view/popups/level/AbstractGameStartPopup.h"

#include "assets/Assets.h"
#include "config/game/GameConfig.h"
#include "model/inventory/IInventoryModel.h"
#include "model/inventory/energy/EnergyModel.h"
#include "runtime/Numbers.h"
#include "tracking/ActionsTracker.h"
#include "view/ComponentsFactory.h"
#include "view/components/buttons/InventoryItemButton.h"
#include "view/components/images/ImageSimple.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/level/PopupGoalsList.h"
#include "view/popups/level/PopupPanel.h"
#include "view/popups/level/PopupPowerUpsPanel.h"
#include "view/popups/level/PopupsStarsView.h"

// The base class wants a level index, counted from 0, hence the minus 1: a configured level of 10
// becomes index 9. The result is null before a first try and only goes on to the goals list.
AbstractGameStartPopup::AbstractGameStartPopup(const Surroundings& surroundings, const LevelModel& level, int stars,
    const std::string& buttonLabel, const GameEndModel* result)
    : AbstractLevelPopup(surroundings, level, {stars}, surroundings.config.view.showLeaderBoardLevel - 1),
      _playButton(addOkButton(ButtonStyle::GREEN_BIG_BUTTON, Assets::strings().upperCase(buttonLabel))),
      _powerUps(create<PopupPowerUpsPanel>(surroundings, level)) {
    addBackgroundLine(true, 318)->setAlpha(0.75); // the stars stand on it
    _starsView->setScale(0.8);
    // The scale has to be set before this, as widthWithScale() counts it in: stars 500 wide take
    // 400 at 0.8.
    _starsView->setX(half(_contentContainer->width() - _starsView->widthWithScale()));

    constexpr double MARGIN = 50;
    const auto goals = create<PopupGoalsList>(level, result);
    goals->setPosition(MARGIN, 536);
    goals->setSize(_contentContainer->width() - 2 * MARGIN, goals->height());
    _contentContainer->addChild(goals);

    const auto panel = create<PopupPanel>(Assets::strings().common.gameStartPopupPowerUpsTitle, _powerUps, true);
    panel->setPosition(half(_contentContainer->width() - panel->width()), 900);
    panel->draw();
    _contentContainer->addChild(panel);
    for (const auto& button : _powerUps->getButtons()) {
        _elementsAnimator.addElement(button, 0.75);
    }
}

void AbstractGameStartPopup::internalOkButtonHandler() {
    // Read at the press and not when the popup opens, so energy that was refilled meanwhile lets
    // the same button start the game.
    if (_surroundings.inventory.energy().amount() > 0) {
        _playHandler(*this, _powerUps->getSelected());
    } else {
        ActionsTracker::trackAction(LivesAddLivesUiTrackingAction("lives_show", ActionsTracker::currentUserLevel()));
        PopupsLayer::getInstance()->add(_surroundings.factory.getRefillEnergyPopup(), {.forced = true});
    }
}
