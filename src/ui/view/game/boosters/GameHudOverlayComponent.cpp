/*
 * Lays a frame and floating motes behind the board while tiles are being selected or the limit is
 * frozen. Both signals lead to updateOverlay(), which picks one overlay and swaps only if it
 * differs from the last. The old pair fades out while the new one fades in, so two pairs can be
 * visible for half a second; draw() fits only the current one.
 */
#include "view/game/boosters/GameHudOverlayComponent.h"

#include "assets/Assets.h"
#include "model/game/GameModel.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"

#include <algorithm>

namespace {

constexpr double OVERLAY_FADE_TIME = 0.5;

} // namespace

GameHudOverlayComponent::GameHudOverlayComponent(GameModel& gameModel) : _gameModel(gameModel) {
    setTouchable(false);
    gameModel.tileSelectionModeChangedDelegate.addFunction<&GameHudOverlayComponent::updateOverlay>(this);
    gameModel.constraint().frozenStateChangedDelegate.addFunction<&GameHudOverlayComponent::updateOverlay>(this);
}

// Only the frame is stretched to the screen. What floats keeps its shape, and reaches beyond the shorter sides.
void GameHudOverlayComponent::draw() {
    constexpr double FRAME_OUTSIDE = 20; // so much of the ice lies beyond the sides
    constexpr double ART_SIZE = 570;
    UIElement::draw();
    // Frame and motes are set and cleared together, so one check covers both.
    if (_frame) {
        // In a view 800 wide the ice starts at -20 and is 840 wide; the wand's frame fits exactly.
        const double outside = _overlay == Overlay::FREEZE ? FRAME_OUTSIDE : 0;
        _frame->setX(-outside);
        _frame->setWidth(width() + 2 * outside);
        _frame->setHeight(height());
        // The motes fill a centred square with the longer side: in a view of 1000 by 600 it lies
        // at 0, -200, with a scale of about 1.75.
        const double size = std::max(width(), height());
        _motes->setPosition((width() - size) / 2, (height() - size) / 2);
        _motes->setScale(size / ART_SIZE);
    }
}

// The wand comes first.
void GameHudOverlayComponent::updateOverlay() {
    // If selection ends while the limit is still frozen, this falls back to the ice.
    const Overlay overlay = _gameModel.tileSelectionMode()     ? Overlay::MAGIC_WAND
                            : _gameModel.constraint().frozen() ? Overlay::FREEZE
                                                               : Overlay::NONE;
    // Stores the new overlay and compares the previous one. Without the early return, a signal
    // that changes nothing would restart the fades.
    if (std::exchange(_overlay, overlay) == overlay) {
        return;
    }
    // Has to come before show(), which fills the same two members.
    hide();
    const auto& animations = Assets::game().animations;
    if (overlay == Overlay::MAGIC_WAND) {
        show(animations.magicWand.MagicWand_StageOverlay(), animations.magicWand.MagicWand_StageMotes());
    } else if (overlay == Overlay::FREEZE) {
        show(animations.freeze.freeze_StageOverlay(), animations.freeze.freeze_StageMotes());
    }
}

void GameHudOverlayComponent::show(std::shared_ptr<Armature> frame, std::shared_ptr<Armature> motes) {
    _frame = create<SkeletonAnimationWrapper>(std::move(frame), 1);
    _motes = create<SkeletonAnimationWrapper>(std::move(motes), 1);
    for (const auto& part : {_frame, _motes}) {
        addChild(part);
        part->play(0);
        part->setAlpha(0);
        tween(*part, {{ALPHA, 1}}, OVERLAY_FADE_TIME, {.curve = "linear"});
    }
    // Sizes the new pair at once. The margin is right because _overlay was already updated before
    // show() was called.
    draw();
}

void GameHudOverlayComponent::hide() {
    // Empties the members right away, so a later draw() leaves the fading pair alone. They are
    // still empty when the first overlay comes, hence the null check.
    for (const auto& part : {std::exchange(_frame, {}), std::exchange(_motes, {})}) {
        if (part) {
            // The parent keeps the part alive until the fade is done. The callback holds a plain
            // pointer, guarded by the part's own lifetime.
            tween(*part, {{ALPHA, 0}}, OVERLAY_FADE_TIME,
                {.curve = "linear", .onDone = {part->lifetime(), [part = part.get()] { part->removeFromParent(); }}});
        }
    }
}
