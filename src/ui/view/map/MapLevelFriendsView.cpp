/*
 * Lays out avatars as a narrow stack and spreads them around the middle when expanded. The
 * children keep the order of the given list, while positions are dealt out from the last to the
 * first, both in the constructor and in arrange(). A tap is only reported; whoever listens decides
 * whether to call setExpanded().
 */
#include "view/map/MapLevelFriendsView.h"

#include "runtime/Numbers.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"

#include <cmath>

namespace {

constexpr double AVATAR_SCALE = 0.6;
constexpr double COLLAPSED_GAP = -60;
constexpr double EXPANDED_GAP = -3;

} // namespace

MapLevelFriendsView::MapLevelFriendsView(const std::vector<std::shared_ptr<DisplayObject>>& avatars) {
    double x = 0;
    for (const auto& avatar : avatars) {
        avatar->setScale(AVATAR_SCALE);
        addChild(avatar);
    }
    // The list must not be empty. The last avatar's width stands for all of them.
    _avatarWidth = std::floor(avatars.back()->width());
    for (auto avatar = avatars.rbegin(); avatar != avatars.rend(); ++avatar) {
        (*avatar)->setX(x);
        // With a width of 90 the stack advances by 30: the last friend is at 0, the one before at
        // 30.
        x += _avatarWidth + COLLAPSED_GAP;
    }
    _interactionHelper.tapDelegate.addFunction<&MapLevelFriendsView::tapHandler>(this);
}

void MapLevelFriendsView::setExpanded(bool expanded) {
    // A single avatar has nothing to spread and never counts as expanded.
    if (_expanded == expanded || children().size() < 2) {
        return;
    }
    _expanded = expanded;
    if (expanded) {
        const double step = _avatarWidth + EXPANDED_GAP;
        // Three avatars 90 wide have a step of 87 and go to -87, 0 and 87.
        arrange(half(-step * (static_cast<double>(children().size()) - 1)), step, "easeOutBack");
    } else {
        arrange(0, _avatarWidth + COLLAPSED_GAP, "easeInBack");
    }
}

void MapLevelFriendsView::tapHandler() { tappedDelegate.call(*this); }

void MapLevelFriendsView::arrange(double firstX, double step, Curve curve) {
    for (auto avatar = children().rbegin(); avatar != children().rend(); ++avatar) {
        tween(**avatar, {{X, firstX}}, 0.25, {.curve = curve});
        firstX += step;
    }
}
