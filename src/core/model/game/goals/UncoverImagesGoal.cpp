/*
 * Looks after a solved pair for pictures that no remaining tile hides, then uncovers, scores and
 * announces them. An uncovered picture stays so until reset().
 */
#include "model/game/goals/UncoverImagesGoal.h"

#include "model/scores/GameScoreModel.h"

UncoverImagesGoal::UncoverImagesGoal(LayoutModel& layout, Images images)
    : AbstractGoalWithLayout(layout), _images(std::move(images)) {}

int UncoverImagesGoal::progress() const {
    return static_cast<int>(std::ranges::count_if(_images, [](const auto& image) { return image->uncovered(); }));
}

void UncoverImagesGoal::reset() {
    for (const auto& image : _images) {
        image->setUncovered(false);
    }
    // Comes last, so that listeners told of the change already read a progress of 0.
    AbstractGoalWithLayout::reset();
}

void UncoverImagesGoal::layout_tilePairSolvedHandler(const TilePairVO&) {
    // The layout marks both tiles as solved before it calls this, so the list no longer holds
    // them.
    const Tiles tiles = _layout.getUnsolvedTiles();
    for (const auto& image : _images) {
        const bool covered = std::ranges::any_of(tiles, [&](const TileModel* tile) { return image->isUnder(*tile); });
        // Skipping pictures already uncovered keeps their points from being given again with the
        // next pair.
        if (image->uncovered() || covered) {
            continue;
        }
        image->setUncovered(true);
        if (_score) {
            _score->addGoalImageSolvedPoints();
        }
        announceProgress();
    }
}
