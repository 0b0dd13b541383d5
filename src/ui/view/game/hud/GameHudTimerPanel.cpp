/*
 * Shows what remains of a level's limit as a number on a disc whose rim is an animation set to the
 * used part. The constraint's delegates drive it: a change or a freeze leads to one handler, which
 * decides on the alarm, refreshes the number and sends the rim to its next place. An extension
 * only adjusts the alarm threshold. Without a limit the panel is a still picture and listens to
 * nothing.
 */
#include "view/game/hud/GameHudTimerPanel.h"

#include "assets/Assets.h"
#include "config/game/GameConfig.h"
#include "display/Image.h"
#include "model/game/constraints/AbstractConstraintModel.h"
#include "model/game/goals/AbstractGoal.h"
#include "skeleton/Armature.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/ScaleJumpEffect.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/game/hud/GameHudAlarm.h"
#include "view/sound/SoundController.h"
#include "view/support/UIPositionsHelper.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr Point VALUE_POSITION{76, 186};
constexpr auto USED_PART = tweenProperty<&GameHudTimerPanel::usedPart, &GameHudTimerPanel::setUsedPart>;

} // namespace

GameHudTimerPanel::GameHudTimerPanel(
    AbstractConstraintModel& constraint, const AbstractGoal& levelGoal, const ViewConfig& config, GameHudAlarm& alarm)
    : _constraint(constraint), _levelGoal(levelGoal), _config(config), _alarm(alarm),
      _shownValue(constraint.value()) {
    setTouchable(false);
    // Gives _alarmThreshold its first value, which the handlers compare with.
    reset();
    const LevelConstraintType type = constraint.constraintType();
    // Leaving here keeps _icon, _disc and _valueField null, and no handler that needs them is
    // registered. showPinchAnimation() tells this case by the missing icon.
    if (type == LevelConstraintType::NONE) {
        addEndlessDisc();
        return;
    }
    _disc = Assets::game().animations.timer.getArmatureByName(isTimeLimit() ? "timer" : "timer_moves");
    _disc->setScale(SkeletonAnimationWrapper::DEFAULT_SCALE_FACTOR);
    addChild(_disc);
    setUsedPart(0);

    _valueField = create<UITextField>(UITextFieldSettings{
        .font = UITextFonts::BIG_FONT, .sizeMultiplier = 0.8, .color = TextFactory::WHITE_COLOR, .autoScale = true});
    _valueField->setSize(80, 100);
    _valueField->setPivotX(40);
    _valueField->setPivotY(50);
    _valueField->setPosition(VALUE_POSITION.x, VALUE_POSITION.y);
    _valueField->setText(std::to_string(_shownValue));
    addChild(_valueField);

    _icon = create<Image>(IconFactory::getConstraintIconTexture(type, false));
    _icon->setPivotX(_icon->width() / 2);
    _icon->setPivotY(_icon->height() / 2);
    _icon->setPosition(VALUE_POSITION.x, VALUE_POSITION.y);
    _icon->setVisible(false);
    addChild(_icon);

    UIPositionsHelper::registerObject(UIPositionObjects::GAME_HUD_CONSTRAINT_VALUE, *_valueField);
    UIPositionsHelper::registerObject(UIPositionObjects::GAME_HUD_CONSTRAINT_ICON, *_icon);
    constraint.constraintChangeDelegate.addFunction<&GameHudTimerPanel::constraint_changedHandler>(this);
    constraint.constraintExtendDelegate.addFunction<&GameHudTimerPanel::constraint_extendedHandler>(this);
    // Freezing leaves the value as it is but changes whether it counts, so the alarm and the rim
    // have to be judged again.
    constraint.frozenStateChangedDelegate.addFunction<&GameHudTimerPanel::constraint_changedHandler>(this);
}

void GameHudTimerPanel::showPinchAnimation(Callback<> onDone) {
    if (!_icon) {
        // The caller waits for this call, so it comes at once when there is no icon to animate.
        onDone();
        return;
    }
    const auto hide = [this, onDone] {
        _icon->setVisible(false);
        onDone();
    };
    _icon->setVisible(true);
    ScaleJumpEffect::play(*_icon, {.scale = 1.5, .seconds = 0.2}, {lifetime(), hide});
}

void GameHudTimerPanel::reset() { _alarmThreshold = isTimeLimit() ? _config.alarmSeconds : _config.alarmMoves; }

// In steps too small to be seen, since the screen is drawn anew for each.
void GameHudTimerPanel::setUsedPart(double part) {
    constexpr double STEPS = 720;
    _usedPart = part;
    // A part of 0.5003 gives 360.216 steps, rounded to 360, and so the frame at 0.5. _usedPart
    // keeps the exact value, which turnRim() compares with.
    _disc->gotoAndStopAt("animation", std::round(part * STEPS) / STEPS);
}

void GameHudTimerPanel::constraint_changedHandler() {
    const int value = _constraint.value();
    // Stores the new value and tells whether it differs, so that a mere freeze or thaw doesn't
    // make the number jump.
    const bool changed = std::exchange(_shownValue, value) != value;
    const bool counts = !_constraint.frozen() && !_constraint.stopped();
    const bool alarmed = counts && value <= _alarmThreshold && !_levelGoal.isObjectiveComplete();
    // Has to be read before the alarm is started below, or its beginning would go unnoticed.
    const bool alarmBegins = alarmed && !_alarm.isActive();
    if (alarmed) {
        _alarm.start();
    } else {
        _alarm.stop();
    }
    if (changed) {
        _valueField->setText(std::to_string(value));
        ScaleJumpEffect::play(*_valueField, {.scale = 1.2, .seconds = 0.3});
    }
    // Each last second floats away by itself. Moves stay for as long as the player thinks.
    _valueField->setVisible(!alarmed || !isTimeLimit());
    // An alarm that begins without a new value, as after a thaw, shows its number too. Zero is
    // never shown this way.
    if (alarmed && value > 0 && (changed || alarmBegins)) {
        showAlarmNumber(value);
    }
    turnRim(counts);
}

// What continues a lost game is announced less early.
void GameHudTimerPanel::constraint_extendedHandler() {
    // Only an extension that finds nothing left lowers the bar to the after-extend settings; one
    // made during play keeps the threshold. It then holds until reset().
    if (_constraint.value() == 0) {
        _alarmThreshold = isTimeLimit() ? _config.alarmSecondsAfterExtend : _config.alarmMovesAfterExtend;
    }
}

void GameHudTimerPanel::showAlarmNumber(int value) {
    constexpr double SIZE = 250;
    constexpr double WAY = 80;
    // Each number is a child of its own that removes itself after a second, so a new one needn't
    // wait for the last to leave.
    const auto number = create<UITextField>(UITextFonts::BIG_FONT_BORDERED, 1, TextFactory::WHITE_COLOR);
    number->setText(std::to_string(value));
    number->setSize(SIZE, SIZE);
    number->setPivotX(SIZE / 2);
    number->setPivotY(SIZE / 2);
    number->setPosition(VALUE_POSITION.x, VALUE_POSITION.y);
    number->setScale(0.5);
    addChild(number);
    tween(*number, {{X, VALUE_POSITION.x + WAY}, {Y, VALUE_POSITION.y + WAY}, {SCALE, 1.6}}, 1,
        {.curve = "easeOutCubic",
            .onDone = {number->lifetime(), [&number = *number] { number.removeFromParent(); }}});
    // Grows louder towards the end: with a threshold of 10, the value 10 plays at 0.4, 5 at 0.7
    // and 1 at 0.94. The threshold can't be 0 here, since the value is above 0 and not above it.
    const double loudness = std::lerp(1, 0.4, static_cast<double>(value) / _alarmThreshold);
    SoundController::playSound(Assets::common().sounds.alarmCountdown, 0, 0, loudness);
}

// While time runs, the rim glides to where the next second ends.
void GameHudTimerPanel::turnRim(bool counts) {
    const bool running = isTimeLimit() && counts;
    const double left = _constraint.value() - (running ? 1 : 0);
    // With 45 of 60 seconds left, running time aims at 1 - 44 / 60 = 0.267 and standing time at
    // 0.25. The clamp covers the last second, where one less than 0 would be left, and extensions
    // beyond the initial value.
    const double usedPart = std::clamp(1 - left / _constraint.initialValue(), 0.0, 1.0);
    // Standing time never pushes the rim forward: the glide just stops where it is. A target
    // behind the rim, as after added seconds, is still tweened to below.
    if (isTimeLimit() && !counts && usedPart >= _usedPart) {
        removeTweens(*this, {USED_PART});
        return;
    }
    // One second at an even pace lets each glide join the next without a visible halt.
    tween(*this, {{USED_PART, usedPart}}, running ? 1 : 0.3, {.curve = "linear"});
}

bool GameHudTimerPanel::isTimeLimit() const { return _constraint.constraintType() == LevelConstraintType::TIME; }

void GameHudTimerPanel::addEndlessDisc() {
    const auto disc = create<Image>(Assets::game().textures.hud.game_hud_goalBG);
    // A scale of -1 mirrors the picture to the left of its origin, so it is first moved right by
    // its own width.
    disc->setX(disc->width());
    disc->setScaleX(-1);
    addChild(disc);
    const auto icon = create<Image>(IconFactory::getConstraintIconTexture(LevelConstraintType::NONE, false));
    icon->setPivotX(icon->width() / 2);
    icon->setPivotY(icon->height() / 2);
    icon->setPosition(150, 178);
    icon->setScale(0.9);
    addChild(icon);
}
