/*
 * Keeps a hole over a named object and turns a tap in it into a press of that object. show() arms
 * the step: it sets the time from which taps count and starts frameHandler(), which redraws when
 * the target has moved and calls targetLostDelegate when it is gone. draw() measures the target
 * first, derives the hole from it, and then places everything else around the hole. An accepted
 * tap runs through interactWithObject() to closeCurrentStep(), and _interacted then stops further
 * taps and the watching of the target.
 */
#include "view/tutorials/TutorialStepHoleView.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "display/TouchEvent.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "util/ErrorFactory.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/UIColorRectElement.h"
#include "view/components/buttons/InventoryItemButton.h"
#include "view/components/images/ImageScale9.h"
#include "view/tutorials/TutorialInteractiveObjects.h"
#include "view/tutorials/TutorialVeil.h"

#include <cmath>
#include <numbers>

namespace {

// Before it is scaled.
Point ownSize(const DisplayObject& object) {
    // A UIElement's size is taken as it is, while that of other objects includes their scale and
    // is divided by it. The absolute value keeps the size of mirrored objects positive: a width of
    // 50 at scale -0.5 gives 100.
    if (dynamic_cast<const UIElement*>(&object)) {
        return {object.width(), object.height()};
    }
    return {object.width() / std::abs(object.scaleX()), object.height() / std::abs(object.scaleY())};
}

} // namespace

TutorialStepHoleView::TutorialStepHoleView(const TutorialStepData& data) : AbstractTutorialStepView(data) {
    const DisplayObject* target = single<TutorialInteractiveObjects>().getObject(data.target());
    // Only a first step insists on its target this early. For later ones a missing target is
    // noticed by frameHandler() after show().
    if (!target && data.isFirstStep()) {
        ErrorFactory::throwError("TutorialStepHoleView", "Hole object '" + data.target() + "' is not found");
    }
}

void TutorialStepHoleView::build() {
    createBackground();
    // Without this line a tap outside the hole does nothing, so the step can end only through its
    // target.
    if (!interacts() || !_data.objectToHighlight.empty()) {
        createContinueField();
    }
    _holeFrame = createHoleFrame();
    _holeFrame->setTouchable(false);
    _holeFrame->setVisible(!_data.holeFrameHidden);
    addChild(_holeFrame);
    createCharacter();
    if (_data.arrowDirection) {
        _holeArrow = create<SkeletonAnimationWrapper>(
            Assets::common().animations.tutorials.getArmatureByName("tutorial_arrow"));
        _holeArrow->enableContinuesMode(true);
        _holeArrow->play(0);
        _holeArrow->setAlpha(0);
        tween(*_holeArrow, {{ALPHA, 1}}, 1.5, {.delay = _data.timeoutBeforeArrow});
        addChild(_holeArrow);
    }
}

std::shared_ptr<UIElement> TutorialStepHoleView::createHoleFrame() {
    return create<ImageScale9>(Assets::common().textures.gui.tutorial_frame, Rectangle{110, 110, 64, 64});
}

void TutorialStepHoleView::show() {
    AbstractTutorialStepView::show();
    armInteraction();
}

void TutorialStepHoleView::armInteraction() {
    // The timeout is in seconds and the clock in milliseconds: 0.5 becomes 500.
    _armedAt = single<FrameClock>().timers().now() + _data.timeoutBeforeInteract * 1000;
    frameSignal().addFunction<&TutorialStepHoleView::frameHandler>(this);
}

void TutorialStepHoleView::draw() {
    // If the target is gone, the last known rectangle stays in use.
    if (const DisplayObject* target = findTarget()) {
        _currentInteractiveObjectRect = rectOf(*target);
    }
    if (_data.holePlacement) {
        _currentHoleRect = getRectForPlacement(
            *_data.holePlacement, {_currentInteractiveObjectRect.width, _currentInteractiveObjectRect.height});
    }
    // The base class cuts the hole and places the character by the two rectangles, so both must be
    // up to date by now.
    AbstractTutorialStepView::draw();
    drawHoleFrame(*_holeFrame);
    drawHoleArrow();
}

void TutorialStepHoleView::drawHoleFrame(UIElement& frame) {
    constexpr double BEYOND = 60;
    constexpr double SHADOW = 32; // of the frame, which may leave the screen
    const double scale = decorationScale();
    const Rectangle& hole = _currentHoleRect;
    // The frame is scaled, so its size is given before scaling, while its position is not. For a
    // hole at x = 100, 55 wide and high, the scale is 0.5: the frame starts at 70 and its right
    // edge is 185. Its width is 85 / 0.5 + 60 = 230, which is 115 on the screen.
    const double right = std::min(hole.right() + BEYOND * scale, width() + SHADOW);
    frame.setScale(scale);
    frame.setRect({hole.x - BEYOND * scale, hole.y - BEYOND * scale, (right - hole.x) / scale + BEYOND,
        hole.height / scale + 2 * BEYOND});
}

void TutorialStepHoleView::drawHoleArrow() {
    if (!_holeArrow) {
        return;
    }
    constexpr double PI = std::numbers::pi;
    const double inside = 30 * decorationScale();
    const Rectangle& hole = _currentHoleRect;
    const double middle = hole.x + hole.width / 2;
    const double halfWay = hole.y + hole.height / 2;
    switch (*_data.arrowDirection) {
    case TutorialArrowDirection::TOP:
        _holeArrow->setPosition(middle, hole.y + inside);
        break;
    case TutorialArrowDirection::BOTTOM:
        _holeArrow->setPosition(middle, hole.bottom() - inside);
        _holeArrow->setRotation(PI);
        break;
    case TutorialArrowDirection::LEFT:
        _holeArrow->setPosition(hole.x + inside, halfWay);
        _holeArrow->setRotation(1.5 * PI);
        break;
    case TutorialArrowDirection::RIGHT:
        _holeArrow->setPosition(hole.right() - inside, halfWay);
        _holeArrow->setRotation(0.5 * PI);
        break;
    }
}

void TutorialStepHoleView::drawHoles(TutorialVeil& veil) { veil.addHole(_currentHoleRect); }

void TutorialStepHoleView::tapHandler(const Touch& touch) {
    // The touch must both begin and end in the hole, so that a drag across it does not count. A
    // tap that comes before _armedAt is treated like one outside.
    const bool inTheHole =
        _currentHoleRect.contains(touch.startPosition()) && _currentHoleRect.contains(touch.position());
    if (interacts() && inTheHole && !_interacted && single<FrameClock>().timers().now() >= _armedAt) {
        interactWithObject(touch);
    } else if (!_interacted) {
        AbstractTutorialStepView::tapHandler(touch);
    }
}

Rectangle TutorialStepHoleView::getReference(TutorialPlacementData::Type type) const {
    const Rectangle& hole = _currentHoleRect;
    // The hole counts as a point in its middle, whereas the target counts with its full rectangle.
    return type == TutorialPlacementData::RELATIVE_TO_HOLE
               ? Rectangle{hole.x + hole.width / 2, hole.y + hole.height / 2, 0, 0}
               : _currentInteractiveObjectRect;
}

// Offsets are meant for a target in its full size.
double TutorialStepHoleView::getOffsetScale() const {
    const DisplayObject* target = findTarget();
    const double width = target ? ownSize(*target).x : 0;
    // A target 200 wide that is shown 100 wide halves the offsets; an enlarged one leaves them as
    // they are.
    return width > 0 ? std::min(_currentInteractiveObjectRect.width / width, 1.0) : 1;
}

DisplayObject* TutorialStepHoleView::findTarget() const {
    DisplayObject* const target = single<TutorialInteractiveObjects>().getObject(_data.target());
    return target && target->stage() ? target : nullptr;
}

void TutorialStepHoleView::interactWithObject(const Touch& touch) {
    DisplayObject* const target = findTarget();
    if (!target) {
        return; // the next frame tells of it
    }
    // This is set before the target reacts, as the reaction may remove it and frameHandler() would
    // then report it as lost.
    _interacted = true;
    const auto keep = shared_from_this(); // the tap may end the tutorial
    DisplayObject* const other = single<TutorialInteractiveObjects>().getObject(_data.objectToDispatch);
    const auto* slot = dynamic_cast<InventoryItemButton*>(target);
    // A plain button is triggered directly. A selectable slot, a button whose data demands it, or
    // a separate object to dispatch to gets a touch event instead.
    const bool isPressed =
        dynamic_cast<Button*>(target) && !_data.forceNativeTouchEventForButton && !(slot && slot->selectable());
    if (isPressed && !other) {
        target->triggeredSignal().call();
    } else {
        TouchEvent event({Touch(0, TouchPhase::ENDED, touch.position(), *target)});
        setTouchable(false); // the target asks whether it is what was touched
        event.tell({std::static_pointer_cast<DisplayObject>((other ? other : target)->shared_from_this())});
        setTouchable(true);
    }
    closeCurrentStep();
}

void TutorialStepHoleView::closeCurrentStep() {
    // The target's reaction may already have disposed this step.
    if (disposed()) {
        return;
    }
    _interacted = true;
    if (_data.timeoutAfterInteract <= 0) {
        closeDelegate.call();
        return;
    }
    if (_data.hideAfterInteract) { // and goes on keeping the touches
        for (const auto& child : children()) {
            child->setAlpha(0);
            // A fade still running, such as that of the arrow, would make the child visible again.
            removeTweens(*child);
        }
    }
    // Tied to the lifetime of the step, so that it does not fire after disposal.
    single<FrameClock>().timers().once(
        Timers::Delay(_data.timeoutAfterInteract * 1000), lifetime(), [this] { closeDelegate.call(); });
}

double TutorialStepHoleView::decorationScale() const {
    constexpr double SMALL = 110;
    // The shorter side decides: 55 by 200 gives 0.5, and from 110 on it is 1. The lower limit also
    // keeps drawHoleFrame() from dividing by zero when the hole is empty.
    return std::clamp(std::min(_currentHoleRect.width, _currentHoleRect.height) / SMALL, 0.1, 1.0);
}

void TutorialStepHoleView::frameHandler() {
    if (_interacted) {
        return; // the target may go by what the tap did
    }
    const DisplayObject* const target = findTarget();
    if (!target) {
        targetLostDelegate.call();
    } else if (rectOf(*target) != _currentInteractiveObjectRect) {
        draw();
    }
}

Rectangle TutorialStepHoleView::rectOf(const DisplayObject& target) {
    const Point size = ownSize(target);
    // The transform already contains the target's own scale, so a scaled size would count it
    // twice.
    return target.transformToStage().apply(Rectangle{0, 0, size.x, size.y});
}
