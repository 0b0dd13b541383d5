#include "view/components/friendAvatar.h"

#include "assets/Assets.h"
#include "display/Container.h"
#include "display/Image.h"

// Faces come with the social network. Until then every friend is a silhouette.
std::shared_ptr<DisplayObject> friendAvatar(const std::string&) {
    constexpr double FRAME = 6;
    const auto avatar = create<Container>();
    const auto frame = create<Image>(Assets::common().textures.gui.avatar_frame);
    const auto picture = create<Image>(Assets::common().textures.gui.avatar_silhouette);
    picture->setPosition(FRAME, FRAME);
    picture->setWidth(frame->width() - 2 * FRAME);
    picture->setHeight(frame->height() - 2 * FRAME);
    avatar->addChild(picture);
    avatar->addChild(frame);
    return avatar;
}
