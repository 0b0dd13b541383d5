/*
 * Adapts the hole to an item slot, with its own frame and a smaller opening, and hides the slot's
 * badges from arming until disposal.
 */
#include "view/tutorials/TutorialStepViewBoosterButton.h"

#include "assets/Assets.h"
#include "view/components/buttons/InventoryItemButton.h"
#include "view/components/images/ImageSimple.h"
#include "view/tutorials/TutorialVeil.h"

void TutorialStepViewBoosterButton::armInteraction() {
    TutorialStepHoleView::armInteraction();
    if (InventoryItemButton* slot = findSlot()) {
        slot->hideBadges();
    }
}

std::shared_ptr<UIElement> TutorialStepViewBoosterButton::createHoleFrame() {
    return create<ImageSimple>(Assets::common().textures.gui.tutorial_booster_highlight);
}

void TutorialStepViewBoosterButton::drawHoleFrame(UIElement& frame) {
    constexpr double BEYOND = 15;
    const Rectangle& hole = _currentHoleRect;
    // The margin stays at 15 for small slots too, as this frame is not scaled.
    frame.setRect({hole.x - BEYOND, hole.y - BEYOND, hole.width + 2 * BEYOND, hole.height + 2 * BEYOND});
}

// Just what the key covers, without the rim around it.
void TutorialStepViewBoosterButton::drawHoles(TutorialVeil& veil) {
    const Rectangle& hole = _currentHoleRect;
    // A slot of 100 by 100 at the origin is opened from 7 to 93 across and from 6 to 82 down.
    veil.addHole({hole.x + 7, hole.y + 6, hole.width - 14, hole.height - 24}, 46);
}

void TutorialStepViewBoosterButton::onDispose() {
    // The slot is looked up again, as it may have left the screen since its badges were hidden.
    if (InventoryItemButton* slot = findSlot()) {
        slot->showBadges();
    }
    TutorialStepHoleView::onDispose();
}

InventoryItemButton* TutorialStepViewBoosterButton::findSlot() const {
    return dynamic_cast<InventoryItemButton*>(findTarget());
}
