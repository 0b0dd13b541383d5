#pragma once

#include "view/components/UIElement.h"

class Quad;
class SkeletonAnimationWrapper;
class StoryAssetsBundle;
class TouchEvent;

// How the rabbit came to the tiles, told in five moving pictures. A tap leads to the next one.
class StoryView : public UIElement {
public:
    // The bundle outlives the story.
    explicit StoryView(const StoryAssetsBundle& bundle);

    void play(Callback<> onDone);

    void draw() override;

private:
    void touchHandler(TouchEvent& event);

    void showSlide();
    void endSlide(double seconds);
    void leaveSlide();

    const StoryAssetsBundle& _bundle;
    Callback<> _onDone;
    std::size_t _slideIndex = 0;
    std::shared_ptr<Quad> _background;
    std::shared_ptr<Quad> _frame;
    std::shared_ptr<UIElement> _animationArea;
    std::shared_ptr<SkeletonAnimationWrapper> _slide;
    std::shared_ptr<Quad> _curtain;
    bool _tapEndsSlide = false;
};
