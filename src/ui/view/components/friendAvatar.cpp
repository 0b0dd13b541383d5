/*
 * Puts a new avatar for the user into a plain container, which the caller owns.
 */
#include "view/components/friendAvatar.h"

#include "view/components/AvatarComponent.h"

std::shared_ptr<DisplayObject> friendAvatar(const std::string& userId, bool big) {
    const auto avatar = create<Container>();
    avatar->addChild(create<AvatarComponent>(userId, big));
    return avatar;
}
