#pragma once

#include "tween/Curve.h"
#include "view/components/UIElement.h"
#include "view/components/buttons/SpriteInteractionHelper.h"

// The friends who stand at a level: a stack of pictures that fans out, the last friend on top and leftmost.
class MapLevelFriendsView : public UIElement {
public:
    explicit MapLevelFriendsView(const std::vector<std::shared_ptr<DisplayObject>>& avatars);

    Delegate<MapLevelFriendsView&> tappedDelegate;

    bool expanded() const { return _expanded; }
    void setExpanded(bool expanded);

private:
    void tapHandler();
    void arrange(double firstX, double step, Curve curve);

    double _avatarWidth = 0;
    bool _expanded = false;
    SpriteInteractionHelper _interactionHelper{*this};
};
