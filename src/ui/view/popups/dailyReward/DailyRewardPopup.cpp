/*
 * Lets the player open one of three chests, and whichever he taps holds the reward that was passed
 * in. The first tap plays the win in that chest, shrinks the others and brings up the button a
 * second later. The button then shows other possible rewards in the remaining chests, and after a
 * pause the popup calls its OK handler. _openedChest ties the two steps together: it blocks a
 * second choice and tells which chest to skip.
 */
#include "view/popups/dailyReward/DailyRewardPopup.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "runtime/Random.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "util/randomizers/shuffle.h"
#include "view/components/factories/TextFactory.h"
#include "view/popups/PopupButtonsGroup.h"
#include "view/popups/WideTitleComponent.h"
#include "view/popups/dailyReward/DailyRewardPopupChest.h"
#include "view/sound/SoundController.h"

#include <algorithm>

DailyRewardPopup::DailyRewardPopup(const RewardVO& reward, std::vector<RewardVO> possibleRewards)
    : AbstractWideTitleAndButtonsPopup(Band::BIG, false), _reward(reward),
      _notWonRewards(std::move(possibleRewards)) {
    // Takes out one entry equal to the reward. If the list holds it twice, the other copy may
    // still turn up in another chest; if it isn't listed, nothing is removed.
    const auto won = std::ranges::find(_notWonRewards, reward);
    if (won != _notWonRewards.end()) {
        _notWonRewards.erase(won);
    }
    shuffle(_notWonRewards, single<IRandom>());

    const DailyBonusPopupStrings& texts = Assets::strings().common.popups.dailyBonusPopup;
    _title->setText(Assets::strings().upperCase(texts.title));
    const double width = _contentContainer->width();
    addBackgroundLine(false, 330, 1.25);
    _description = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
        .sizeMultiplier = 0.95,
        .color = TextFactory::BROWN_DARK_COLOR,
        .autoScale = true});
    _description->setRect({55, 78, width - 110, 90});
    _description->setText(texts.description);
    _contentContainer->addChild(_description);

    constexpr double DISTANCE = 470;
    for (std::size_t i = 0; i < 3; ++i) {
        const auto chest = create<DailyRewardPopupChest>();
        // The middles of the chests lie 470 apart around the middle of the popup. With a size of
        // 400 that leaves gaps of 70.
        chest->setPosition(
            width / 2 + (static_cast<double>(i) - 1) * DISTANCE - DailyRewardPopupChest::SIZE / 2, 200);
        chest->triggeredSignal().addFunction(Callback<>(lifetime(), [this, i] { openChest(i); }));
        _contentContainer->addChild(chest);
        _elementsAnimator.addElement(chest, 2);
        _chests.push_back(chest);
    }

    _getButton = _buttons->addButton(ButtonStyle::GREEN_BIG_BUTTON, texts.button);
    _getButton->setVisible(false);
    _getButton->triggeredSignal().addFunction<&DailyRewardPopup::getButton_triggeredHandler>(this);
}

void DailyRewardPopup::open(Callback<> onShown) {
    AbstractWideTitleAndButtonsPopup::open(std::move(onShown));
    SoundController::playSound(Assets::common().sounds.newAreaReached);
}

void DailyRewardPopup::openChest(std::size_t index) {
    if (_openedChest) {
        return;
    }
    _openedChest = index;
    for (std::size_t i = 0; i < _chests.size(); ++i) {
        _chests[i]->setTouchable(false);
        if (i == index) {
            _chests[i]->openWithPrize(_reward, true);
        } else {
            _chests[i]->setNotWonState();
        }
    }
    tween(*_description, {{ALPHA, 0}}, 0.25, {.delay = 0.25});
    single<FrameClock>().timers().once(1s, lifetime(), [this] {
        _getButton->setVisible(true);
        _getButton->setAlpha(0);
        tween(*_getButton, {{ALPHA, 1}}, 0.05);
    });
}

// A look at what else there was, and then it closes.
void DailyRewardPopup::getButton_triggeredHandler() {
    // Hidden at once, so that it can't be tapped again during the wait below.
    _getButton->setVisible(false);
    auto reward = _notWonRewards.begin();
    // Each remaining chest needs a reward of its own. For three chests two must be left over, as 2
    // + 1 >= 3; with fewer no other chest opens, and the iterator never runs past the end.
    for (std::size_t i = 0; i < _chests.size() && _notWonRewards.size() + 1 >= _chests.size(); ++i) {
        if (i != _openedChest) {
            _chests[i]->openWithPrize(*reward++, false);
        }
    }
    // The prizes that weren't won take 0.35 + 0.25 s to appear and 1.35 + 0.25 s to go, 2.2 s
    // together, so they are gone before the popup is done.
    single<FrameClock>().timers().once(2500ms, lifetime(), [this] { callHandler(_okHandler); });
}
