#pragma once

#include "model/tutorials/TutorialStepData.h"
#include "util/delegate/Delegate.h"
#include "view/components/UIElement.h"

class Touch;
class TouchEvent;
class TutorialCharacterComponent;
class TutorialVeil;
class UIColorRectElement;
class UITextField;

// One step of a tutorial. It covers the whole screen and keeps all touches from the game. Where nothing else ends it,
// a tap does, once its last line has appeared.
class AbstractTutorialStepView : public UIElement {
public:
    explicit AbstractTutorialStepView(const TutorialStepData& data) : _data(data) {}

    Delegate<> closeDelegate;
    // What the step is about has gone from the screen, so that the player could do nothing more.
    Delegate<> targetLostDelegate;

    // Once, when it is on the screen.
    virtual void show();
    void draw() override;

protected:
    void init() override;
    // The parts, from the lowest on.
    virtual void build();
    void createBackground();
    void createCharacter();
    void createContinueField();

    virtual void drawHoles(TutorialVeil&) {}

    // A tap anywhere.
    virtual void tapHandler(const Touch& touch);

    // Where something of that size belongs.
    Rectangle getRectForPlacement(const TutorialPlacementData& placement, Point size = {}) const;
    // What a placement refers to, other than the screen.
    virtual Rectangle getReference(TutorialPlacementData::Type) const { return {0, 0, width(), height()}; }
    virtual double getOffsetScale() const { return 1; }

    std::string getStepText(std::string_view name = "text") const;

    const TutorialStepData& _data;
    std::shared_ptr<TutorialCharacterComponent> _character;

private:
    void touchHandler(TouchEvent& event);

    std::shared_ptr<UIColorRectElement> _oneBackgroundPiece;
    std::shared_ptr<TutorialVeil> _veil;
    std::shared_ptr<UITextField> _continueField;
    bool _continues = false;
};
