/*
 * Greets a player who has just reached the map, with the daily reward first and the quest
 * tutorials once the quests are ready. Work that touches the HUD is bound to the HUD's lifetime or
 * checks a watch on it, since the player may leave while a reward is stored or a timer runs. Until
 * a pending tutorial has ended or the visit is over, the level start popup stays disabled.
 */
#include "controller/map/MapGreetingController.h"

#include "controller/game/GameStartPopupController.h"
#include "display/FrameClock.h"
#include "model/ApplicationModel.h"
#include "model/levels/LevelId.h"
#include "runtime/Single.h"
#include "tracking/ActionsTracker.h"
#include "view/components/buttons/QuestsButton.h"
#include "view/map/hud/MapHud.h"
#include "view/map/hud/MapHudTopPanel.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/dailyReward/DailyRewardPopup.h"
#include "view/tutorials/ITutorialsController.h"
#include "view/tutorials/TutorialInteractiveObjects.h"
#include "view/tutorials/TutorialsTriggers.h"

// The level index counts from 0 and the configured level from 1. With showStartPopupsLevel at 5,
// index 4 passes because 4 + 1 >= 5, while index 3 does not.
bool startPopupsAllowed(const ApplicationModel& model, const ITutorialsController& tutorials) {
    return !tutorials.hasActiveTutorial(TutorialsTriggers::MAP_SHOWN) &&
           !tutorials.hasActiveTutorial(TutorialsTriggers::QUESTS_ENABLED_FIRST_TIME) &&
           !tutorials.hasActiveTutorial(TutorialsTriggers::FIRST_QUEST_COMPLETED) &&
           model.levels.maxPlayerLevel().id().levelGlobalIndex() + 1 >= model.config.view.showStartPopupsLevel;
}

void MapGreetingController::greet(MapHud& hud) {
    offerDailyReward(hud);
    _model.quests.callWhenReady({hud.lifetime(), [this, &hud] { introduceQuests(hud); }});
}

// The player has it before he opens the chest, but sees it afterwards.
void MapGreetingController::offerDailyReward(MapHud& hud) {
    DailyRewardsModel& rewards = _model.dailyRewards;
    if (!startPopupsAllowed(_model, _tutorials) || !rewards.hasCollectibleReward()) {
        return;
    }
    // Taken as a copy before collecting, because the popup and the tracking need it after the
    // reward has been stored.
    const RewardVO reward = rewards.collectibleReward();
    // The counters stand still so that they don't give the reward away before the chest is opened.
    // Both outcomes must thaw them: a failed store does so at once, a successful one when the
    // popup closes.
    hud.topPanel().setFrozen(true);
    const Callback<> showThings(hud.lifetime(), [&hud] { hud.topPanel().setFrozen(false); });
    rewards.collectReward()->triggerOnComplete(lifetime(), [this, reward, showThings](const AbstractAction& storing) {
        if (!storing.success()) {
            showThings();
            return; // it goes on waiting
        }
        const auto popup = create<DailyRewardPopup>(reward, _model.dailyRewards.possibleRewards());
        popup->setOkHandler(
            {lifetime(), [](AbstractPopup& chests) { PopupsLayer::getInstance()->deletePopup(chests); }});
        // A level's popup that was faster would drop, with Play, what waits behind it.
        PopupsLayer::getInstance()->add(popup, {.forced = _gameStart.hasPopup(), .onClosed = showThings});
        // A reward without an item is tracked as "currency".
        ActionsTracker::trackAction(BonusDailyBonusFreeTrackingAction(
            reward.amount, reward.item ? toString(*reward.item) : std::string_view("currency")));
    });
}

void MapGreetingController::introduceQuests(MapHud& hud) {
    if (const char* const trigger = questsTrigger()) {
        _gameStart.disableOpening();
        showWhenMapIsFree(trigger, hud);
    }
}

// The tutorial has the map for itself: no start popup opens meanwhile, and it waits for the end of all others.
void MapGreetingController::showWhenMapIsFree(const char* trigger, MapHud& hud) {
    constexpr auto DELAY = 1000ms;
    // Looks again after each delay until the map is free or the visit is over. The callback is
    // bound to the controller and not to the HUD, so that it still runs after the player has left
    // and can enable the opening again.
    single<FrameClock>().timers().once(DELAY, lifetime(), [this, trigger, &hud, visit = hud.lifetime().watch()] {
        const Callback<> goOn(lifetime(), [this, &hud, visit] {
            _gameStart.enableOpening();
            if (!visit.expired()) {
                hud.show(true);
            }
        });
        // This comes first because hud is a dangling reference once the visit has expired. goOn
        // then enables the opening and leaves the HUD alone.
        if (visit.expired()) {
            goOn();
        } else if (PopupsLayer::getInstance()->isEmpty()) {
            _tutorials.displayTutorial(trigger, goOn);
        } else {
            showWhenMapIsFree(trigger, hud);
        }
    });
}

// None when there is nothing to tell.
const char* MapGreetingController::questsTrigger() const {
    if (_tutorials.hasActiveTutorial(TutorialsTriggers::QUESTS_ENABLED_FIRST_TIME)) {
        return TutorialsTriggers::QUESTS_ENABLED_FIRST_TIME;
    }
    // The cast gives null both when no object is registered under this name and when it is no
    // QuestsButton, and then no quest tutorial follows.
    const auto* button =
        dynamic_cast<QuestsButton*>(single<TutorialInteractiveObjects>().getObject("mapHud_questsButton"));
    if (button && button->hasExclamationMark() &&
        _tutorials.hasActiveTutorial(TutorialsTriggers::FIRST_QUEST_COMPLETED)) {
        // Asking has an effect here: the tutorial for the first opening of the quests popup counts
        // as passed as soon as this trigger is chosen.
        _tutorials.setPassed(TutorialsTriggers::QUESTS_POPUP_OPENED_FIRST_TIME);
        return TutorialsTriggers::FIRST_QUEST_COMPLETED;
    }
    return nullptr;
}
