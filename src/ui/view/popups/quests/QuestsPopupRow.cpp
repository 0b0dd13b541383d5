/*
 * Shows the quest of one difficulty in one of three looks: waiting for its time, active with its
 * progress, or complete with a reward to collect. The row draws from its own copy in _quest, which
 * is renewed when the model reports a relevant change and after collecting. showQuest chooses the
 * look, and createLook throws away the one before. Collecting goes from the button through an
 * animation to the action of the model, and _isCollecting holds off other changes until that
 * action is complete.
 */
#include "view/popups/quests/QuestsPopupRow.h"

#include "actions/AbstractAction.h"
#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "model/quests/QuestsModel.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/TimeLeftView.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/images/ImageScale3.h"
#include "view/components/images/ImageScale9.h"
#include "view/tutorials/TutorialInteractiveObjects.h"

namespace {

const QuestsPopupStrings& questTexts() { return Assets::strings().common.popups.questsPopup; }

// The defaults fit a centred brown line, so a call names only what differs.
struct FieldLook {
    double scale;
    std::uint32_t color = TextFactory::BROWN_DARK_COLOR;
    HorizontalAlign align = HorizontalAlign::CENTER;
    bool severalLines = false;
    UITextFont font = UITextFonts::BIG_FONT;
};

void addText(UIElement& parent, const std::string& text, const Rectangle& place, const FieldLook& look) {
    const auto field = create<UITextField>(UITextFieldSettings{.font = look.font,
        .sizeMultiplier = look.scale,
        .color = look.color,
        .wordWrap = look.severalLines,
        .autoScale = true,
        .hAlign = look.align});
    field->setRect(place);
    field->setText(text);
    parent.addChild(field);
}

} // namespace

// The model must have a quest of this difficulty, as it is copied here without a check.
QuestsPopupRow::QuestsPopupRow(QuestsModel& quests, QuestDifficulty difficulty)
    : _quests(quests), _difficulty(difficulty), _quest(*quests.quest(difficulty)) {
    setSize(WIDTH, HEIGHT);
    const auto panel = create<ImageScale9>(Assets::common().textures.gui.quests_panel, Rectangle{71, 71, 28, 28});
    panel->setSize(WIDTH, HEIGHT);
    addChild(panel);
    if (_quest.isComplete()) {
        // A quest that is already complete first appears with its progress, without a Go button.
        // After 1.2 seconds it fades out for half a second, and then the reward takes its place.
        showActiveQuest(false);
        single<FrameClock>().timers().once(1200ms, lifetime(), [this] {
            tween(*_look, {{ALPHA, 0}}, 0.5, {.onDone = Callback<>::to<&QuestsPopupRow::showReward>(this)});
        });
    } else {
        showQuest();
    }
    quests.changedDelegate.addFunction<&QuestsPopupRow::quests_changedHandler>(this);
}

void QuestsPopupRow::onDispose() {
    // Done when the row goes and not when it appears, so showing a new quest does not by itself
    // end its being new.
    _quests.setSeen(_difficulty);
    UIElement::onDispose();
}

// Another quest has come, or the one that is waited for has opened.
void QuestsPopupRow::quests_changedHandler() {
    const auto& quest = _quests.quest(_difficulty);
    // Other changes, such as mere progress, do not rebuild the look, which would fade in again
    // each time. A change during collecting can be skipped, because the quest is read anew at the
    // end.
    if (quest && !_isCollecting && (quest->unlockAt != _quest.unlockAt || quest->isNew != _quest.isNew)) {
        _quest = *quest;
        showQuest();
    }
}

void QuestsPopupRow::showQuest() {
    // Completion is checked first, so a complete quest gets its reward look whatever its times
    // say.
    if (_quest.isComplete()) {
        showReward();
    } else if (_quest.isUnlocked()) {
        showActiveQuest(true);
    } else {
        showWaitingQuest();
    }
}

// The new look fades in as a whole from alpha 0, so callers can add their parts after this call
// and they appear together.
std::shared_ptr<UIElement> QuestsPopupRow::createLook() {
    if (_look) {
        _look->removeFromParent();
    }
    _look = create<UIElement>();
    _look->setSize(WIDTH, HEIGHT);
    addChild(_look);
    _look->setAlpha(0);
    tween(*_look, {{ALPHA, 1}}, 0.2);
    return _look;
}

void QuestsPopupRow::showActiveQuest(bool withGoButton) {
    const auto look = createLook();
    addText(*look, questTexts().getLocalizedDescription(_quest.type, _quest.goal), {46, 44, 600, 140},
        {.scale = 0.85, .align = HorizontalAlign::LEFT, .severalLines = true});
    showProgressBar(*look);
    const auto timeLeft = create<TimeLeftView>(_quest.expiresAt, TimeLeftView::Options());
    timeLeft->setRect({360, 210, 300, 80});
    look->addChild(timeLeft);
    const auto reward = createRewardAnimation(0.5);
    reward->setPosition(764, 100);
    look->addChild(reward);
    addText(*look, "x" + std::to_string(_quest.reward.amount), {848, 62, 150, 80},
        {.scale = 0.95, .align = HorizontalAlign::LEFT});
    if (withGoButton) {
        const auto button = create<StyleButton>(ButtonStyle::GREEN_SMALL_BUTTON);
        button->setText(questTexts().questGoButtonLabel);
        button->setScale(0.9);
        // Puts the middle of the scaled button at 838: a width of 300 at scale 0.9 is 270, so x is
        // 838 - 135 = 703. The scale therefore has to be set before.
        button->setPosition(838 - button->widthWithScale() / 2, 172);
        button->setPreventMultiTap(true);
        // Passes _quest as it is at the time of the tap.
        button->triggeredSignal().addFunction(Callback<>(lifetime(), [this] { goDelegate.call(_quest); }));
        single<TutorialInteractiveObjects>().addObject(
            "questsPopup_goButton_" + std::to_string(static_cast<int>(_difficulty)), *button);
        look->addChild(button);
    }
    if (_quest.isNew && withGoButton) {
        showNewBanner(*look);
    }
}

void QuestsPopupRow::showNewBanner(UIElement& look) {
    constexpr Point MIDDLE{172, -8};
    const auto banner = create<SkeletonAnimationWrapper>(Assets::common().animations.questsNewQuestBanner.armature());
    banner->enableContinuesMode(true);
    banner->setScale(0.62);
    banner->setPosition(MIDDLE.x, MIDDLE.y);
    look.addChild(banner);
    const auto label = create<UIElement>();
    addText(*label, questTexts().newQuestBadge, {MIDDLE.x - 90, MIDDLE.y - 32, 180, 60},
        {.scale = 0.68, .color = TextFactory::WHITE_COLOR});
    label->setAlpha(0);
    look.addChild(label);
    banner->setVisible(false);
    // The timer ends with the banner, so the bare reference is good for as long as it can run. The
    // label is kept by the capture and stays transparent until the banner's callback fades it in.
    single<FrameClock>().timers().once(500ms, banner->lifetime(), [&banner = *banner, label] {
        banner.setVisible(true);
        banner.play(1, Callback<>(label->lifetime(), [&label = *label] { tween(label, {{ALPHA, 1}}, 0.2); }));
    });
}

void QuestsPopupRow::showProgressBar(UIElement& look) {
    constexpr Rectangle BAR{44, 218, 305, 66};
    const auto addBar = [&](const std::shared_ptr<Texture>& texture, double width) {
        const auto bar = create<ImageScale3>(texture, 40, 20);
        bar->setHeightForHorizontalLayout(BAR.height);
        bar->setRect({BAR.x, BAR.y, width, BAR.height});
        look.addChild(bar);
    };
    addBar(Assets::common().textures.gui.quests_loadingbar_bg, BAR.width);
    // Added after the background and so drawn over it. A share of 0.5 gives a width of 152.5 out
    // of 305.
    addBar(Assets::common().textures.gui.quests_loadingbar_fill, BAR.width * _quest.progressShare());
    const int goal = static_cast<int>(_quest.goal.parameterX);
    // A goal of 300 seconds with 130 played reads 2 / 5, as whole minutes are counted. A goal of
    // 90 is not a multiple of 60 and stays in seconds.
    const int unit = _quest.type == QuestType::PLAY_TIME && goal % 60 == 0 ? 60 : 1; // minutes, as in the text above
    // Progress is capped at the goal, so 7 of 5 reads 5 / 5.
    addText(look, std::to_string(std::min(_quest.progress(), goal) / unit) + " / " + std::to_string(goal / unit),
        {BAR.x + 10, BAR.y - 4, BAR.width - 20, BAR.height},
        {.scale = 0.72, .color = TextFactory::WHITE_COLOR, .font = UITextFonts::BIG_FONT_BORDERED});
}

// Nothing here reacts when the countdown ends. The row moves on only when the model reports the
// change to quests_changedHandler.
void QuestsPopupRow::showWaitingQuest() {
    const auto look = createLook();
    addText(*look, questTexts().unlockedQuestDescription, {60, 50, WIDTH - 120, 100},
        {.scale = 0.95, .color = TextFactory::BROWN_COLOR});
    const auto timeLeft = create<TimeLeftView>(
        _quest.unlockAt, TimeLeftView::Options{.clockScale = 0.8, .textScale = 1.1, .units = 3, .centered = true});
    timeLeft->setRect({60, 155, WIDTH - 120, 120});
    look->addChild(timeLeft);
}

void QuestsPopupRow::showReward() {
    const auto look = createLook();
    // Kept as a member, like the button below, because collecting fades both out.
    _reward = createRewardAnimation(0.65);
    _reward->setPosition(WIDTH / 2, 90);
    look->addChild(_reward);

    const auto picture = create<ImageScale3>(Assets::common().textures.gui.green_small_button, 120, 110);
    picture->setSize(525, picture->height());
    const UITextFieldSettings label{.font = UITextFonts::BIG_FONT_BORDERED,
        .color = TextFactory::WHITE_COLOR,
        .autoScale = true,
        .margins = {.top = 20, .right = 50, .bottom = 36, .left = 50}};
    const auto button = create<Button>(picture, Button::Options{.label = label});
    button->setText(questTexts().collectLabel);
    button->setPosition((WIDTH - button->width()) / 2, 163);
    button->setPreventMultiTap(true);
    button->triggeredSignal().addFunction<&QuestsPopupRow::collectButton_triggeredHandler>(this);
    _collectButton = button;
    look->addChild(button);
}

void QuestsPopupRow::collectButton_triggeredHandler() {
    // Set before anything else: a change of the model would otherwise replace the look in which
    // the animation plays.
    _isCollecting = true;
    // The button takes 0.3 seconds to fade and must not be tapped again during that time.
    _collectButton->setTouchable(false);
    tween(*_collectButton, {{ALPHA, 0}}, 0.3);
    tween(*_reward, {{ALPHA, 0}}, 0.3);
    const auto animation = create<SkeletonAnimationWrapper>(Assets::common().animations.questRewards.armature(),
        SkeletonAnimationWrapper::DEFAULT_SCALE_FACTOR, "collect");
    animation->setPosition(WIDTH / 2, _reward->y());
    _look->addChild(animation);
    animation->play(1, Callback<>::to<&QuestsPopupRow::collectAnimation_completeHandler>(this));
}

void QuestsPopupRow::collectAnimation_completeHandler() {
    // The model is asked for the reward only now, after the animation, so what was shown so far
    // has not changed the inventory through this row.
    const auto action = _quests.collectReward(_difficulty);
    action->triggerOnComplete(lifetime(), [this] {
        // Cleared before the quest is read again, so that later changes reach the row. If the row
        // goes before the action is complete, this part is skipped.
        _isCollecting = false;
        _quest = *_quests.quest(_difficulty);
        showQuest(); // the next one, or the same reward when it could not be stored
    });
}

std::shared_ptr<SkeletonAnimationWrapper> QuestsPopupRow::createRewardAnimation(double scale) const {
    const auto& item = _quest.reward.item;
    // A reward without an item is cash.
    const std::string_view type = item ? toString(*item) : "cash";
    const bool hasPicture = CommonAnimations::hasQuestRewardAnimation(type);
    // A type without a picture still gets a wrapper, only with no armature, so callers can place
    // and fade the result without checking for null.
    auto reward =
        create<SkeletonAnimationWrapper>(hasPicture ? Assets::common().animations.questRewards.armature() : nullptr,
            SkeletonAnimationWrapper::DEFAULT_SCALE_FACTOR * scale,
            hasPicture ? std::string(CommonAnimations::getQuestRewardAnimation(type)) : "");
    reward->enableContinuesMode(true);
    reward->play(0);
    return reward;
}
