#pragma once

class TileView;

// A tile that becomes selected pops up about its middle.
class TileSelectionAnimation {
public:
    // The view outlives the animation.
    explicit TileSelectionAnimation(TileView& view) : _view(view) {}

    void start();
    // Puts the view where its tile stands now.
    void remove();

private:
    TileView& _view;
};
