#include "view/game/hud/GameHudConstraintFreezer.h"

#include "assets/Assets.h"
#include "model/game/constraints/AbstractConstraintModel.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/factories/TextFactory.h"

namespace {

constexpr double TEXT_CENTER_X = 135;
constexpr double TEXT_CENTER_Y = 140;
constexpr double DURATION = 1.5;

} // namespace

GameHudConstraintFreezer::GameHudConstraintFreezer(AbstractConstraintModel& constraint)
    : _constraint(constraint), _ice(create<SkeletonAnimationWrapper>(Assets::game().animations.freeze.freeze())),
      _text(create<UITextField>(UITextFieldSettings{
          .font = UITextFonts::BIG_FONT_BORDERED, .color = TextFactory::WHITE_COLOR, .autoScale = true})) {
    setTouchable(false);
    _ice->enableContinuesMode(true);
    _ice->setVisible(false);
    addChild(_ice);
    _text->setSize(300, 200);
    _text->setPivotX(150);
    _text->setPivotY(100);
    _text->setVisible(false);
    addChild(_text);
    constraint.frozenStateChangedDelegate
        .addFunction<&GameHudConstraintFreezer::constraint_frozenStateChangedHandler>(this);
}

// The pair that ends a freeze is announced twice.
void GameHudConstraintFreezer::constraint_frozenStateChangedHandler() {
    constexpr double WAY = 300;
    if (!_constraint.frozen()) {
        if (std::exchange(_frozen, false)) {
            thaw();
        }
    } else if (!std::exchange(_frozen, true)) {
        playOnce("intro");
        showText(Assets::strings().common.inventoryItems.constraintFreezeBoosterEffectHint);
        tween(*_text, {{X, TEXT_CENTER_X + WAY}}, DURATION, {.curve = "easeOutCubic"});
    } else {
        playOnce("hit");
        showText(std::to_string(_constraint.movesToFreeze() - _constraint.frozenMoves()));
        tween(*_text, {{SCALE, 0}}, DURATION, {.curve = "easeInOutBack"});
    }
}

void GameHudConstraintFreezer::playOnce(const char* animation) {
    const auto rest = [this] {
        _ice->setAnimationName("idle");
        _ice->play(0);
    };
    _ice->setAnimationName(animation);
    _ice->play(1, {lifetime(), rest});
}

void GameHudConstraintFreezer::thaw() {
    _ice->setAnimationName("outro");
    _ice->play(1, {lifetime(), [this] { _ice->setVisible(_frozen); }});
}

void GameHudConstraintFreezer::showText(const std::string& text) {
    removeTweens(*_text);
    _text->setText(text);
    _text->setPosition(TEXT_CENTER_X, TEXT_CENTER_Y);
    _text->setScale(1);
    _text->setAlpha(1);
    _text->setVisible(true);
    tween(*_text, {{ALPHA, 0}}, DURATION,
        {.curve = "easeInBack", .onDone = {lifetime(), [this] { _text->setVisible(false); }}});
}
