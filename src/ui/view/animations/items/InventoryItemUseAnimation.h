#pragma once

#include "display/Container.h"
#include "view/animations/GameAnimation.h"

#include <string>

class TileView;

// An item acts: its picture, and what belongs to it, play in the upper half of the screen and above everything else.
// Once all of that has ended, the animation takes itself off and calls back.
class InventoryItemUseAnimation : public GameAnimation<Container> {
public:
    static std::shared_ptr<InventoryItemUseAnimation> show(Callback<> onDone = {});

    explicit InventoryItemUseAnimation(Callback<> onDone) : _onDone(std::move(onDone)) {}

    // An armature with one animation.
    void playItem(std::string_view armature);
    // One with two: "in" ends with the item's stroke, and "out" follows.
    void playItem(std::string_view armature, Callback<> onStroke);

    // What the item adds, in large letters: below its picture, or where the picture would be.
    void playText(const std::string& text, bool belowItem);

    // Tiles that the board has forgotten fly into the item, from where they are on the screen.
    void pullTiles(const std::vector<std::shared_ptr<TileView>>& tiles);

private:
    void screen_resizedHandler();
    Callback<> awaitEnd(); // of one of the things that play
    void endHandler();

    Callback<> _onDone;
    int _playing = 0;
};
