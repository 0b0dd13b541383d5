#pragma once

#include "runtime/Single.h"
#include "service/fb/vo/FacebookUserProfile.h"
#include "util/delegate/Delegate.h"
#include "view/support/avatars/AvatarsAtlas.h"

#include <optional>
#include <unordered_map>

class LoadAvatarAction;
class Texture;

// The faces of the player and his friends: single<AvatarsManager>(). A face is loaded when somebody first asks for it,
// and when that fails, by whoever asks a minute later. Until then, and when there is none, it is a silhouette.
class AvatarsManager : public Disposable {
public:
    // Ask again: faces have come or gone.
    Delegate<> updateDelegate;

    // Whose faces may be asked for. Who is known already stays as he is.
    void addAvatars(const FacebookUserProfiles& profiles);
    // Forgets everybody, and loads nothing more: another player is coming.
    void clearAvatars();

    std::shared_ptr<Texture> getAvatar(const std::string& userId, bool big);

    // What is left of the frame's size for the face, all around.
    static constexpr double PADDING = 7;
    static constexpr double BIG_PADDING = 20;
    static constexpr double BIG_SCALE = 2.4; // of the frame

private:
    struct Face {
        std::string url;
        double nextTry = 0;
        std::shared_ptr<LoadAvatarAction> loading = {};
        std::shared_ptr<Texture> small = {};
        std::shared_ptr<Texture> big = {};
    };
    struct Atlases {
        Atlases();

        AvatarsAtlas small;
        AvatarsAtlas big;
    };

    void load(Face& face);
    void face_loadedHandler(Face& face, const LoadAvatarAction& action);

    std::unordered_map<std::string, Face> _faces; // by the users' ids
    std::optional<Atlases> _atlases; // made for the first face
};
