/*
 * Draws a user's picture inside a frame and asks the avatar manager for it again whenever that
 * manager announces an update or the user changes.
 */
#include "view/components/AvatarComponent.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "view/support/avatars/AvatarsManager.h"

AvatarComponent::AvatarComponent(std::string userId, bool big)
    : _userId(std::move(userId)), _big(big),
      _picture(create<Image>(Assets::common().textures.gui.avatar_silhouette)) {
    const double padding = big ? AvatarsManager::BIG_PADDING : AvatarsManager::PADDING;
    const auto frame = create<Image>(Assets::common().textures.gui.avatar_frame);
    if (big) {
        frame->setScale(AvatarsManager::BIG_SCALE);
    }
    // The frame is measured after its scaling, and the component takes over its size. The picture
    // is inset by the padding on each side, hence twice in width and height.
    setWidth(frame->width());
    setHeight(frame->height());
    _picture->setPosition(padding, padding);
    _picture->setWidth(frame->width() - 2 * padding);
    _picture->setHeight(frame->height() - 2 * padding);
    // The frame is added after the picture, so it covers the picture's edges.
    addChild(_picture);
    addChild(frame);
    single<AvatarsManager>().updateDelegate.addFunction<&AvatarComponent::update>(this);
    update();
}

void AvatarComponent::setUserId(const std::string& userId) {
    _userId = userId;
    update();
}

void AvatarComponent::update() { _picture->setTexture(single<AvatarsManager>().getAvatar(_userId, _big)); }
