/*
 * Shows a gate as open or closed, with a row of avatars for the help it needs. The state comes
 * from outside through setState(); the constructor only tells passed gates from the rest. A change
 * of the lock renews the avatars but leaves state and picture alone.
 */
#include "view/map/MapGate.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/levels/AreaLockModel.h"
#include "runtime/Numbers.h"
#include "view/components/friendAvatar.h"
#include "view/components/layouts/HorizontalLayout.h"

namespace {

std::shared_ptr<DisplayObject> createPlaceholder(bool unlocked, std::size_t slot) {
    const CommonGuiTextureAtlas& textures = Assets::common().textures.gui;
    const std::shared_ptr<Texture> characters[] = {
        textures.avatar_character_1, textures.avatar_character_2, textures.avatar_character_3};
    // The slot picks the character, so the same places keep the same faces at each update; slot 3
    // starts again with the first.
    return create<Image>(unlocked ? characters[slot % std::size(characters)] : textures.avatar_question_mark);
}

} // namespace

MapGate::MapGate(AreaLockModel& lock)
    : MapGate(lock, create<Image>(Assets::map().textures.map_hud.map_hud_gate_closed)) {}

MapGate::MapGate(AreaLockModel& lock, std::shared_ptr<Image> picture)
    : Button(picture, {.filters = {.disableStateFilter = {}}, .pivot = {0.35, 1}}), _lock(lock),
      _picture(std::move(picture)) {
    lock.changedDelegate.addFunction<&MapGate::updateAvatars>(this);
    setState(lock.unlocked() ? PASSED : NOT_ACTIVE);
}

void MapGate::setState(State state) {
    const MapHudTextureAtlas& textures = Assets::map().textures.map_hud;
    _state = state;
    _picture->setTexture(state == PASSED ? textures.map_hud_gate_opened : textures.map_hud_gate_closed);
    setEnabled(state == ACTUAL);
    updateAvatars();
}

void MapGate::updateAvatars() {
    if (_avatars) {
        _avatars->removeFromParent();
        _avatars.reset();
    }
    if (!_lock.active()) {
        return;
    }
    _avatars = create<UIElement>();
    _avatars->setLayout(std::make_unique<HorizontalLayout>(15));
    const auto& friends = _lock.friendsWhoHelped();
    for (std::size_t slot = 0; slot < _lock.requiredFriendsCount(); ++slot) {
        // Helpers fill the first slots. With three required and one helper, slots 1 and 2 get
        // question marks, or the second and third character once unlocked. Helpers beyond the
        // required number aren't shown.
        _avatars->addChild(
            slot < friends.size() ? friendAvatar(friends[slot]) : createPlaceholder(_lock.unlocked(), slot));
    }
    _avatars->draw();
    _avatars->setScale(0.5);
    // Centred on the gate: a row that measures 120 after scaling, on a gate 200 wide, starts at
    // 40, less the picture's pivot.
    _avatars->setPosition(half(width() - _avatars->widthWithScale()) - _picture->pivotX(), 130 - _picture->pivotY());
    container().addChild(_avatars);
}
