/*
 * Declares a goal that owns its pictures and counts the uncovered ones.
 */
#pragma once

#include "model/game/goals/AbstractGoalWithLayout.h"
#include "model/game/goals/UncoverImageModel.h"

class GameScoreModel;

// Take all tiles that lie on the pictures.
class UncoverImagesGoal : public AbstractGoalWithLayout {
public:
    using Images = std::vector<std::unique_ptr<UncoverImageModel>>;

    UncoverImagesGoal(LayoutModel& layout, Images images);

    LevelGoalType goalType() const override { return LevelGoalType::UNCOVER_IMAGES; }
    int progress() const override;
    int value() const override { return static_cast<int>(_images.size()); }
    void reset() override;

    const Images& getImages() const { return _images; }

    // Gets the points of the pictures.
    void setGameScoreModel(GameScoreModel* score) { _score = score; }

protected:
    // Announces once for a picture that comes free, so one pair may bring several announcements or
    // none.
    void layout_tilePairSolvedHandler(const TilePairVO& pair) override;

private:
    Images _images;
    // Not owned. While it is null, pictures are uncovered without points.
    GameScoreModel* _score = nullptr;
};
