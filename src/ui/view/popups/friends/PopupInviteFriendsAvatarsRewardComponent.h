#pragma once

#include "view/components/UIElement.h"

#include <vector>

class Texture;
struct FriendsRewardModel;

// A chain with a place for each friend whom the player has to invite, and maybe the reward at its end.
class PopupInviteFriendsAvatarsRewardComponent : public UIElement {
public:
    static constexpr std::size_t MAX_FRIENDS = 5;

    explicit PopupInviteFriendsAvatarsRewardComponent(const FriendsRewardModel& rewards, bool withReward = true);

    // What stands in the places. A popup lets it drop in.
    const std::vector<std::shared_ptr<DisplayObject>>& elements() const { return _elements; }

private:
    void addConnector();
    void addPlace(const std::shared_ptr<Texture>& panel, std::shared_ptr<DisplayObject> content);
    // At the right end, and tells where its middle is.
    double addPiece(const std::shared_ptr<Texture>& texture, bool behind);

    std::vector<std::shared_ptr<DisplayObject>> _elements;
};
