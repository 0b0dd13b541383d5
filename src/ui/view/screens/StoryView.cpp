/*
 * Runs the slides as a chain of callbacks. play() fades the view in, showSlide() starts an
 * animation and lifts the curtain, endSlide() lowers it, and leaveSlide() clears up and either
 * shows the next slide or fades the view out and reports to the caller. A slide ends by playing
 * through or by a tap, and _tapEndsSlide tells when a tap counts.
 */
#include "view/screens/StoryView.h"

#include "assets/StartupAssetsBundles.h"
#include "display/Quad.h"
#include "display/TouchEvent.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "util/StageHelper.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/sound/SoundController.h"

#include <algorithm>

namespace {

constexpr int FRAME_PADDING = 25;
constexpr int PADDING = 50;
constexpr double CURTAIN_TIME = 0.75;
constexpr double CURTAIN_TIME_AFTER_TAP = 0.25;

// The largest square in the middle of the view, without its edge.
Rectangle squareIn(const UIElement& view, int padding) {
    // In a view of 800 by 600 with a padding of 25 the side is 550, and the square stands at 125,
    // 25.
    const int side = static_cast<int>(std::min(view.width(), view.height())) - 2 * padding;
    return {(view.width() - side) / 2, (view.height() - side) / 2, double(side), double(side)};
}

} // namespace

StoryView::StoryView(const StoryAssetsBundle& bundle)
    : _bundle(bundle), _background(create<Quad>(1, 1, 0x0A2031)), _frame(create<Quad>(1, 1, 0xFFFFFF)),
      _animationArea(create<UIElement>()), _curtain(create<Quad>(1, 1, 0x000000)) {
    _frame->setVisible(false);
    _animationArea->setTouchable(false);
    addChild(_background);
    addChild(_frame);
    addChild(_animationArea);
    // Added last, so that it lies over the frame and the animation when it closes.
    addChild(_curtain);
    setAlpha(0);
    touchSignal().addFunction<&StoryView::touchHandler>(this);
}

void StoryView::play(Callback<> onDone) {
    _onDone = std::move(onDone);
    SoundController::playMusic(_bundle.sounds.musicIntro);
    tween(*this, {{ALPHA, 1}}, 0.25, {.onDone = Callback<>::to<&StoryView::showSlide>(this)});
}

void StoryView::draw() {
    for (const auto& cover : {_background, _curtain}) {
        cover->setWidth(width());
        cover->setHeight(height());
    }
    const Rectangle frame = squareIn(*this, FRAME_PADDING);
    _frame->setPosition(frame.x, frame.y);
    _frame->setWidth(frame.width);
    _frame->setHeight(frame.height);
    // This square is inset 25 units further than the frame's, which leaves a white border of that
    // width around the animation.
    const Rectangle area = squareIn(*this, PADDING);
    _animationArea->setPosition(area.x, area.y);
    // The clip is in the area's own coordinates, hence it begins at 0, 0.
    _animationArea->setClip(Rectangle{0, 0, area.width, area.height});
    UIElement::draw();
}

void StoryView::touchHandler(TouchEvent& event) {
    // The flag is set when the curtain is up, and endSlide() clears it, so a second tap while the
    // curtain falls does not end the slide again.
    if (_tapEndsSlide && event.touch(*this, TouchPhase::ENDED)) {
        _slide->stop(true);
        endSlide(CURTAIN_TIME_AFTER_TAP);
    }
}

void StoryView::showSlide() {
    _frame->setVisible(true);
    // The slides are drawn in the pixels of their pictures.
    _slide = create<SkeletonAnimationWrapper>(
        _bundle.slideAnimations[_slideIndex]->armature(), 1 / StageHelper::scaleFactor());
    _slide->enableContinuesMode(true);
    _animationArea->addChild(_slide);
    _slide->play(1, {lifetime(), [this] { endSlide(CURTAIN_TIME); }});
    tween(*_curtain, {{ALPHA, 0}}, CURTAIN_TIME, {.onDone = {lifetime(), [this] { _tapEndsSlide = true; }}});
}

void StoryView::endSlide(double seconds) {
    _tapEndsSlide = false;
    tween(*_curtain, {{ALPHA, 1}}, seconds,
        {.curve = "easeInQuad", .onDone = Callback<>::to<&StoryView::leaveSlide>(this)});
}

// Runs when the curtain has closed, so the change of slides is not seen.
void StoryView::leaveSlide() {
    _frame->setVisible(false);
    _animationArea->removeChildren();
    _slide.reset();
    // With five slides the index runs from 0 to 4. After the last one it becomes 5, and the view
    // fades out.
    if (++_slideIndex < _bundle.slideAnimations.size()) {
        showSlide();
    } else {
        tween(*this, {{ALPHA, 0}}, 0.5, {.curve = "easeInQuad", .onDone = _onDone});
    }
}
