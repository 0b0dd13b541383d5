/*
 * Marks the two upper corners of the view, each with a round hole in the veil and a ring around
 * it. Hole and ring take their size from the same background texture, so they stay matched if that
 * picture changes. The rings are made once in build(), while draw() moves the right one whenever
 * the width changes.
 */
#include "view/tutorials/TutorialStepViewLevelGoals.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "display/Texture.h"
#include "view/tutorials/TutorialVeil.h"

namespace {

double panelRadius() { return Assets::game().textures.hud.game_hud_goalBG->width(); }

std::shared_ptr<Image> createRing() {
    auto ring = create<Image>(Assets::game().textures.hud.game_hud_goalBG_highlight.get());
    // With a texture 60 wide the hole is 120 across and the ring 130, so it stands out by 5 on
    // each side.
    const double size = 2 * panelRadius() + 10;
    ring->setPivotX(ring->width() / 2);
    ring->setPivotY(ring->height() / 2);
    ring->setScale(size / ring->width());
    ring->setTouchable(false);
    return ring;
}

} // namespace

void TutorialStepViewLevelGoals::build() {
    AbstractTutorialStepView::build();
    _hudTimerHighlightImage = createRing();
    _hudGoalsHighlightImage = createRing();
    addChild(_hudTimerHighlightImage);
    addChild(_hudGoalsHighlightImage);
}

void TutorialStepViewLevelGoals::draw() {
    AbstractTutorialStepView::draw();
    _hudGoalsHighlightImage->setX(width());
}

void TutorialStepViewLevelGoals::drawHoles(TutorialVeil& veil) {
    const double radius = panelRadius();
    // Centred on the corner itself, so only a quarter of the hole lies within the view.
    veil.addHole({-radius, -radius, 2 * radius, 2 * radius}, radius);
    veil.addHole({width() - radius, -radius, 2 * radius, 2 * radius}, radius);
}
