/*
 * Condenses the easy, medium and hard quests into a countdown, a mark and an effect.
 * quests_changedHandler() reads the model and keeps the earliest expiry and two flags;
 * updateText() shows them. The timer calls only updateText() each second, so a change in a quest
 * appears only once the model's delegate has fired. The constructor calls the handler itself to
 * fill the button before the first change.
 */
#include "view/components/buttons/QuestsButton.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/quests/QuestsModel.h"
#include "runtime/EventLoop.h"
#include "util/Clock.h"
#include "util/TimeUtil.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/text/UITextField.h"

namespace {

std::shared_ptr<UITextField> createField(double scale) {
    return create<UITextField>(UITextFieldSettings{
        .font = UITextFonts::BIG_FONT, .sizeMultiplier = scale, .color = 0xFFFFFF, .autoScale = true});
}

} // namespace

QuestsButton::QuestsButton(QuestsModel& quests)
    : JellyButton(Assets::common().textures.gui.quest_button_map.get()), _quests(quests), _title(createField(0.78)),
      _countdown(createField(0.62)), _mark(create<Image>(Assets::common().textures.gui.quest_button_mark.get())),
      _effect(create<SkeletonAnimationWrapper>(Assets::common().animations.questButtonVFX.armature(),
          SkeletonAnimationWrapper::DEFAULT_SCALE_FACTOR * 0.85)),
      _timer(single<EventLoop>().timers(), 1s, Callback<>::to<&QuestsButton::updateText>(this)) {
    setTapSound(Assets::common().sounds.buttonWithText);
    _title->setText(Assets::strings().common.popups.questsPopup.title);
    _effect->enableContinuesMode(true);
    _effect->play(0);
    container().addChildAt(_effect, 0);
    container().addChild(_title);
    container().addChild(_countdown);
    _mark->setPosition(width() / 2 - 30 - _mark->width() / 2, 30 - (height() + _mark->height()) / 2);
    container().addChild(_mark);
    quests.changedDelegate.addFunction<&QuestsButton::quests_changedHandler>(this);
    quests_changedHandler();
    _timer.start();
}

void QuestsButton::quests_changedHandler() {
    _earliestExpiry = 0;
    _hasNewQuest = false;
    _hasReward = false;
    for (const auto difficulty : {QuestDifficulty::EASY, QuestDifficulty::MEDIUM, QuestDifficulty::HARD}) {
        const auto& quest = _quests.quest(difficulty);
        if (!quest) {
            continue;
        }
        _hasReward |= quest->isComplete();
        _hasNewQuest |= quest->isNew;
        // A quest that is locked, expired or complete has no time to show, though it has already
        // counted for the flags above.
        if (quest->isUnlocked() && !quest->isExpired() && !quest->isComplete()) {
            // 0 stands for none yet and must stay out of the minimum, or it would always win.
            // Expiries of 5000 and then 3000 give 5000, then 3000.
            _earliestExpiry = _earliestExpiry > 0 ? std::min(_earliestExpiry, quest->expiresAt) : quest->expiresAt;
        }
    }
    updateText();
}

void QuestsButton::updateText() {
    // Times are in milliseconds. An expiry of 0 lies far in the past, so the result is negative
    // and the countdown is hidden, just as after a real expiry.
    const double seconds = (_earliestExpiry - Clock::time()) / 1000;
    _countdown->setVisible(seconds >= 0);
    if (seconds >= 0) {
        _countdown->setText(TimeUtil::secondsToStr(seconds, {.shortForm = true, .showZeros = true}));
    }
    // With a countdown below it the title moves up by 24, from -38 to -62.
    _title->setRect({-84, seconds >= 0 ? -62. : -38., 168, 74});
    _countdown->setRect({-84, 8, 168, 56});
    // A waiting reward outranks a new quest: the effect then shows instead of the mark.
    _mark->setVisible(_hasNewQuest && !_hasReward);
    _effect->setVisible(_hasReward);
}
