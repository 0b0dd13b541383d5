/*
 * Keeps a face for each known user and loads its picture on demand. getAvatar() returns the
 * picture, or starts load() and returns the silhouette meanwhile. face_loadedHandler() puts both
 * sizes into the atlases and calls updateDelegate, whose listeners ask getAvatar() again.
 */
#include "view/support/avatars/AvatarsManager.h"

#include "assets/Assets.h"
#include "display/Texture.h"
#include "runtime/EventLoop.h"
#include "runtime/Numbers.h"
#include "util/disposeObject.h"
#include "view/support/avatars/LoadAvatarAction.h"

AvatarsManager::Atlases::Atlases() : small(1, 1), big(1, 1) {
    const Texture& frame = *Assets::common().textures.gui.avatar_frame.get();
    const double scale = frame.scaleFactor();
    // With a frame 100 units wide and a scale of 2, the small cell is (100 - 14) * 2 = 172 pixels
    // and the big one (240 - 40) * 2 = 400.
    small = {toInt32((frame.width() - 2 * PADDING) * scale), scale};
    big = {toInt32((frame.width() * BIG_SCALE - 2 * BIG_PADDING) * scale), scale};
}

void AvatarsManager::addAvatars(const FacebookUserProfiles& profiles) {
    const std::size_t known = _faces.size();
    for (const auto& profile : profiles) {
        if (profile && !profile->userId.empty()) {
            _faces.try_emplace(profile->userId, Face{profile->pictureUrl});
        }
    }
    // Profiles that were all known already make nobody ask again.
    if (_faces.size() > known) {
        updateDelegate.call();
    }
}

void AvatarsManager::clearAvatars() {
    for (auto& [userId, face] : _faces) {
        disposeObject(face.loading);
    }
    _faces.clear();
    updateDelegate.call(); // first let the views go from the pictures
    if (_atlases) {
        _atlases->small.clear();
        _atlases->big.clear();
    }
}

std::shared_ptr<Texture> AvatarsManager::getAvatar(const std::string& userId, bool big) {
    const auto found = _faces.find(userId);
    if (found != _faces.end()) {
        Face& face = found->second;
        // Both sizes are set together, so the small one answers for the big one too.
        if (face.small) {
            return big ? face.big : face.small;
        }
        if (!face.loading && !face.url.empty() && single<EventLoop>().timers().now() >= face.nextTry) {
            load(face);
        }
    }
    return Assets::common().textures.gui.avatar_silhouette;
}

void AvatarsManager::load(Face& face) {
    if (!_atlases) {
        _atlases.emplace();
    }
    face.loading = create<LoadAvatarAction>(face.url, _atlases->small.cellSize(), _atlases->big.cellSize());
    // The reference to the face stays valid while others are added, as an unordered_map does not
    // move its elements. clearAvatars() disposes of the loading before it drops the face.
    face.loading->triggerOnComplete(
        lifetime(), [this, &face](const LoadAvatarAction& action) { face_loadedHandler(face, action); });
    face.loading->perform();
}

void AvatarsManager::face_loadedHandler(Face& face, const LoadAvatarAction& action) {
    constexpr double PAUSE = 60'000;
    // Set before updateDelegate is called: a listener asks getAvatar() at once, and a failed
    // picture would otherwise be loaded again without a pause.
    face.nextTry = single<EventLoop>().timers().now() + PAUSE;
    if (action.success()) {
        face.small = _atlases->small.add(action.pictures().small);
        face.big = _atlases->big.add(action.pictures().big);
    }
    face.loading.reset();
    updateDelegate.call();
}
