/*
 * Builds the layers that tutorial steps share, lays them out, and turns a tap into the end of the
 * step. init() calls the virtual build() and then listens for touches; show() later starts the
 * character and the continue line. draw() places the layers through getRectForPlacement(), which
 * asks the virtual getReference() and getOffsetScale() about placements that are not tied to the
 * screen. A finished touch goes through touchHandler() to tapHandler(), which calls closeDelegate
 * once _continues is set.
 */
#include "view/tutorials/AbstractTutorialStepView.h"

#include "assets/Assets.h"
#include "display/TouchEvent.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/UIColorRectElement.h"
#include "view/components/text/UITextField.h"
#include "view/tutorials/TutorialCharacterComponent.h"
#include "view/tutorials/TutorialVeil.h"

void AbstractTutorialStepView::init() {
    UIElement::init();
    build();
    touchSignal().addFunction<&AbstractTutorialStepView::touchHandler>(this);
}

void AbstractTutorialStepView::build() {
    createBackground();
    createCharacter();
    createContinueField();
}

void AbstractTutorialStepView::createBackground() {
    if (_data.transparent) {
        _veil = create<TutorialVeil>();
        addChild(_veil);
    } else {
        _oneBackgroundPiece = create<UIColorRectElement>(0, _data.blackoutAlpha);
        addChild(_oneBackgroundPiece);
    }
}

void AbstractTutorialStepView::createCharacter() {
    if (_data.character) {
        _character = create<TutorialCharacterComponent>(*_data.character, getStepText(), _data.isFirstStep());
        addChild(_character);
    }
}

void AbstractTutorialStepView::createContinueField() {
    _continueField = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
        .sizeMultiplier = 0.75,
        .color = 0xDDDDDD,
        .autoScale = true,
        .vAlign = VerticalAlign::BOTTOM});
    _continueField->setText(Assets::strings().common.tutorials.continueText);
    _continueField->setTouchable(false);
    _continueField->setAlpha(0);
    addChild(_continueField);
}

void AbstractTutorialStepView::show() {
    if (_character) {
        _character->play();
    }
    // _continues is set when the tween starts, not when it ends, so a tap need not wait for the
    // 0.3 seconds of fading. A step that builds no continue field never sets it, and the
    // tapHandler() of this class then does nothing.
    if (_continueField) {
        tween(*_continueField, {{ALPHA, 1}}, 0.3,
            {.delay = 1.5, .onStart = {lifetime(), [this] { _continues = true; }}});
    }
}

void AbstractTutorialStepView::draw() {
    UIElement::draw();
    if (_veil) {
        _veil->setSize(width(), height());
        // draw() can run many times, and each run adds its holes anew.
        _veil->clearHoles();
        drawHoles(*_veil);
    } else if (_oneBackgroundPiece) {
        _oneBackgroundPiece->setSize(width(), height());
    }
    if (_character) {
        const Rectangle place = getRectForPlacement(_data.character->placement);
        _character->setPosition(place.x, place.y);
    }
    if (_continueField) {
        constexpr Point SIZE{1000, 100};
        constexpr TutorialPlacementData AT_THE_BOTTOM{.pivot = {0.5, 1}, .offset = {0, -10}};
        _continueField->setRect(getRectForPlacement(_data.continueTextPlacement.value_or(AT_THE_BOTTOM), SIZE));
    }
}

void AbstractTutorialStepView::tapHandler(const Touch&) {
    if (_continues) {
        closeDelegate.call();
    }
}

// The pivot shares out the room left between reference and size: 0 aligns the left or top edges,
// 0.5 the middles, 1 the right or bottom edges. On a screen of 1200 by 800, a size of 1000 by 100
// with pivot {0.5, 1} and offset {0, -10} lands at x = 100, y = 690. A size in the placement
// itself wins over the argument.
Rectangle AbstractTutorialStepView::getRectForPlacement(const TutorialPlacementData& placement, Point size) const {
    size = placement.size.value_or(size);
    const bool isOnScreen = placement.type == TutorialPlacementData::ABSOLUTE;
    const Rectangle reference = isOnScreen ? Rectangle{0, 0, width(), height()} : getReference(placement.type);
    const double offsetScale = isOnScreen ? 1 : getOffsetScale();
    return {reference.x + placement.pivot.x * (reference.width - size.x) + placement.offset.x * offsetScale,
        reference.y + placement.pivot.y * (reference.height - size.y) + placement.offset.y * offsetScale, size.x,
        size.y};
}

std::string AbstractTutorialStepView::getStepText(std::string_view name) const {
    return Assets::strings().common.tutorials.stepText(_data.tutorialName, _data.name, name);
}

void AbstractTutorialStepView::touchHandler(TouchEvent& event) {
    const Touch* touch = event.touch(*this, TouchPhase::ENDED);
    if (touch && !touch->cancelled()) {
        const Touch tap = *touch; // the step may go with it
        tapHandler(tap);
    }
}
