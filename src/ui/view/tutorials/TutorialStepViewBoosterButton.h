#pragma once

#include "view/tutorials/TutorialStepHoleView.h"

class InventoryItemButton;

// Points at the slot of an item. Its badges are hidden meanwhile.
class TutorialStepViewBoosterButton : public TutorialStepHoleView {
public:
    using TutorialStepHoleView::TutorialStepHoleView;

protected:
    void armInteraction() override;
    std::shared_ptr<UIElement> createHoleFrame() override;
    void drawHoleFrame(UIElement& frame) override;
    void drawHoles(TutorialVeil& veil) override;
    void onDispose() override;

private:
    InventoryItemButton* findSlot() const;
};
