#pragma once

#include "view/components/UIElement.h"

class ImageScale3;
class SkeletonAnimationWrapper;

// The yellow fill of the score bar, full at the maximum.
class GameHudScoreBarProgressElement : public UIElement {
public:
    explicit GameHudScoreBarProgressElement(std::uint32_t maxScore);

    void setScore(double score, bool animated);

    // Where the fill ends.
    double fillWidth() const { return _fillWidth; }
    void setFillWidth(double width);

    void draw() override;

private:
    std::uint32_t _maxScore;
    double _score = 0;
    double _fillWidth = 0;
    std::shared_ptr<ImageScale3> _fill;
    std::shared_ptr<SkeletonAnimationWrapper> _bubbles;
    std::shared_ptr<SkeletonAnimationWrapper> _progressEffect;
};
