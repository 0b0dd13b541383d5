#pragma once

#include "assets/AbstractAnimation.h"
#include "assets/AbstractAssetsBundle.h"
#include "assets/MapLayout.h"
#include "display/Texture.h"

struct MapHudTextureAtlas : AssetsRecord {
    explicit MapHudTextureAtlas(AbstractAssetsBundle& bundle) : AssetsRecord(bundle, AssetsKind::TEXTURES) {}

    TEXTURE(map_hud_background);
    TEXTURE(map_hud_top_panel_bg);
    TEXTURE(map_hud_invite_friends_button);
    TEXTURE(map_hud_messages_button);
    TEXTURE(map_hud_notification_bubble);
    TEXTURE(map_hud_level_button_effect);
    TEXTURE(map_hud_level_path_dot);
    TEXTURE(map_hud_cloud_1);
    TEXTURE(map_hud_cloud_2);
    TEXTURE(map_hud_cloud_3);
    TEXTURE(map_hud_gate_closed);
    TEXTURE(map_hud_gate_opened);
    TEXTURE(map_hud_level_button_goal_cage);
    TEXTURE(map_hud_level_button_goal_cage_open);
    TEXTURE(map_hud_level_button_bg_locked);
    TEXTURE(map_hud_level_button_bg_moves);
    TEXTURE(map_hud_level_button_bg_time);
    TEXTURE(map_hud_level_button_bg_no_constraint);
    TEXTURE(map_hud_level_button_stars_bg);
    TEXTURE(map_hud_level_button_star_1);
    TEXTURE(map_hud_level_button_star_2);
    TEXTURE(map_hud_level_button_star_3);
    TEXTURE(map_hud_level_button_goal_match_tiles);
    TEXTURE(map_hud_level_button_goal_match_goal_tiles);
    TEXTURE(map_hud_level_button_goal_find_goal_images);
    TEXTURE(map_hud_level_button_goal_solve_all_layouts);
    TEXTURE(map_hud_level_button_goal_treasure);
};

struct MapTextures : AssetsRecord {
    explicit MapTextures(AbstractAssetsBundle& bundle);

    ATLAS(hudAtlas, "map_hud");
    MapHudTextureAtlas map_hud;

    // By the index of the area. The first one has no preview.
    std::vector<std::shared_ptr<Texture>> areas;
    std::vector<std::shared_ptr<Texture>> areaPreviews;

    // The large pictures of all areas would take as much memory as the rest of the game. So only those around the one
    // that the player looks at are read, in the background. The others stay small and blurred.
    void lookAtArea(int index);
    void lookAway() { lookAtArea(-NEIGHBOURS - 1); }

    void fill(const AssetsLoader& loader) override;
    void clear() override;

private:
    static constexpr int NEIGHBOURS = 2; // on each side: what a long phone shows, and what comes next

    struct LargeArea {
        explicit LargeArea(const Texture& small) : small(small) {}

        AssetsLoader loader{AssetsKind::TEXTURES};
        Texture small; // comes back when the large one goes
    };

    void loadLargeArea(int index);

    std::map<int, LargeArea> _largeAreas;
};

struct MapAnimations : AssetsRecord {
    explicit MapAnimations(AbstractAssetsBundle& bundle)
        : AssetsRecord(bundle, AssetsKind::ANIMATIONS, "map/animations/") {}

    AbstractAnimation hudButtonHighlight{*this, {.folder = "hudButtonHighlight", .armature = "hudButtonHighlight"}};
    AbstractAnimation levelHighlightTop{*this, {.folder = "levelHighlight01", .armature = "levelHighlight01"}};
    AbstractAnimation levelHighlightBottom{*this, {.folder = "levelHighlight02", .armature = "levelHighlight02"}};
    AbstractAnimation bunny{*this, {.folder = "bunnyMap", .armature = "bunnyMap"}};

    // The decorations of the first areas, by the index of the area.
    AbstractAnimation areas[6] = {area("areas/a01"), area("areas/a02"), area("areas/a03"), area("areas/a04"),
        area("areas/a05"), area("areas/a06")};

private:
    AbstractAnimation area(std::string_view folder) {
        const std::string_view name = folder.substr(folder.find('/') + 1);
        return {*this, {.folder = folder, .skeleton = name, .files = name}};
    }
};

// The map with all its areas, and where things stand on it.
class MapAssetsBundle : public AbstractAssetsBundle {
public:
    static constexpr unsigned AREAS_COUNT = 13;

    MapAssetsBundle();

    MapTextures textures{*this};
    MapAnimations animations{*this};
    MapLayout layouts;

protected:
    void onLoaded(AssetsKind kind, const AssetsLoader& loader) override;
};
