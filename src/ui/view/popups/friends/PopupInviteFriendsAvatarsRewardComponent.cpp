/*
 * Builds a row of five places joined by connectors, with the reward as a sixth on demand. The
 * component's own width serves as the cursor: each piece goes to the right end and widens it, so
 * the order of calls is the order on screen. Invited friends fill the first places with avatars,
 * numbers fill the rest, and all such contents are gathered for a popup to animate.
 */
#include "view/popups/friends/PopupInviteFriendsAvatarsRewardComponent.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/friends/FriendsRewardModel.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/friendAvatar.h"
#include "view/components/icons/AbstractGameIcon.h"
#include "view/support/avatars/AvatarsManager.h"

namespace {

constexpr double ROW_HEIGHT = 150;
constexpr double OVERLAP = 18; // of neighbouring pieces
constexpr double CONTENT_WIDTH = 124;

std::shared_ptr<DisplayObject> createNumber(int number) {
    auto field = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
        .sizeMultiplier = 0.8,
        .color = TextFactory::BROWN_COLOR,
        .autoScale = true,
        .boundsAlign = true});
    field->setSize(CONTENT_WIDTH, 80);
    field->setText(std::to_string(number));
    return field;
}

} // namespace

PopupInviteFriendsAvatarsRewardComponent::PopupInviteFriendsAvatarsRewardComponent(
    const FriendsRewardModel& rewards, bool withReward) {
    const auto& gui = Assets::common().textures.gui;
    // Starts with one overlap, so that the first piece lands at 18 - 18 = 0.
    setSize(OVERLAP, ROW_HEIGHT);
    single<AvatarsManager>().addAvatars(rewards.friends);
    // Friends beyond the fifth get no place.
    for (std::size_t i = 0; i < MAX_FRIENDS; ++i) {
        if (i > 0) {
            addConnector();
        }
        // The numbers go on from the start index: if that is 5 and two friends are there, the
        // third place has i = 2 and shows 5 + 2 + 1 = 8.
        addPlace(gui.square_panel, i < rewards.friends.size()
                                       ? friendAvatar(rewards.friends[i]->userId)
                                       : createNumber(rewards.friendsArrayStartIndex + static_cast<int>(i) + 1));
    }
    if (withReward) {
        addConnector();
        addPlace(gui.circle_panel, IconFactory::getRewardIcon(rewards.rewardItem));
    }
}

void PopupInviteFriendsAvatarsRewardComponent::addConnector() {
    // Put behind, so that the panels cover its ends where the pieces overlap.
    addPiece(Assets::common().textures.gui.line_connector, true);
}

void PopupInviteFriendsAvatarsRewardComponent::addPlace(
    const std::shared_ptr<Texture>& panel, std::shared_ptr<DisplayObject> content) {
    // The panel is added before the content, which would otherwise be hidden under it.
    const double middle = addPiece(panel, false);
    if (!content) { // lives have no picture
        return;
    }
    // The pivot is taken from the size before scaling, and puts the middle of the content on the
    // middle of the panel. An avatar 62 wide is scaled by 124 / 62 = 2.
    content->setPivotX(content->width() / 2);
    content->setPivotY(content->height() / 2);
    content->setScale(CONTENT_WIDTH / content->width());
    content->setPosition(middle, ROW_HEIGHT / 2 - 2);
    addChild(content);
    _elements.push_back(std::move(content));
}

double PopupInviteFriendsAvatarsRewardComponent::addPiece(const std::shared_ptr<Texture>& texture, bool behind) {
    const auto piece = create<Image>(texture);
    // With a width of 150 the next piece starts at 132. If it is 60 wide, the component grows to
    // 192 and the middle returned is 162.
    const double x = width() - OVERLAP;
    piece->setPosition(x, (ROW_HEIGHT - piece->height()) / 2);
    // Index 0 is the very back, and the number of children is the very front.
    addChildAt(piece, behind ? 0 : static_cast<int>(children().size()));
    setWidth(x + piece->width());
    return x + piece->width() / 2;
}
