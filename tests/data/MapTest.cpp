/*
 * Checks the map against its layout files, its drawings, the level definitions and the texts. The
 * layout files give the positions of the level buttons and the names of the moving decorations,
 * and the other packaged files are compared with the number of areas in the code. Several limits
 * are written out as numbers, so a change of the map's size or of its levels has to be made here
 * as well.
 */
#include "assets/MapAssetsBundle.h"
#include "data/Texts.h"
#include "skeleton/Skeleton.h"
#include "util/sprintf.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

struct Place {
    explicit Place(JsonView json) : x(json["x"].int32()), y(json["y"].int32()) {}

    int x;
    int y;
};

// The number is padded to two digits: area 3 is read from area03.json.
JsonTree layoutFile(unsigned area) { return packagedFile(util::sprintf("map/files/area%02d.json", area)); }

std::vector<Place> levelButtons(unsigned area) {
    std::vector<Place> places;
    const JsonTree file = layoutFile(area);
    for (const JsonView level : JsonView(file)["levels"].elements()) {
        places.emplace_back(level["pos"]);
    }
    return places;
}

TEST(Map, ShowsEveryLevelOnAPhone) {
    // The picture may lose this much at either side, so a button has to lie between the two
    // strips. With x as its left edge, x may run from 135 to 1536 - 135 - 108 = 1293.
    constexpr int CUT_EDGE = 135;
    constexpr int PICTURE_WIDTH = 1536;
    constexpr int BUTTON_WIDTH = 108;
    for (unsigned area = 1; area <= MapAssetsBundle::AREAS_COUNT; ++area) {
        const auto buttons = levelButtons(area);
        EXPECT_EQ(buttons.size(), area == 1 ? 12 : 15) << "area " << area;
        for (const Place& button : buttons) {
            EXPECT_GE(button.x, CUT_EDGE) << "area " << area;
            EXPECT_LE(button.x + BUTTON_WIDTH, PICTURE_WIDTH - CUT_EDGE) << "area " << area;
        }
    }
}

TEST(Map, LeavesRoomForTheStarsAboveEachLevel) {
    for (unsigned area = 1; area <= MapAssetsBundle::AREAS_COUNT; ++area) {
        const auto buttons = levelButtons(area);
        for (std::size_t i = 0; i < buttons.size(); ++i) {
            // Comparing with earlier buttons only takes each pair once and never a button with
            // itself.
            for (std::size_t k = 0; k < i; ++k) {
                // The buttons are equally large, so the distance of their positions is also that
                // of their centres. Offsets of 144 and 192 give exactly 240, which still passes.
                const double distance = std::hypot(buttons[i].x - buttons[k].x, buttons[i].y - buttons[k].y);
                EXPECT_GE(distance, 240) << "area " << area << ", levels " << k + 1 << " and " << i + 1;
            }
        }
    }
}

TEST(Map, MovesDecorationsThatAreDrawn) {
    for (unsigned area = 1; area <= 6; ++area) {
        const std::string set = util::sprintf("a%02d", area);
        const Skeleton drawn(packagedBytes("map/animations/areas/" + set + "/" + set + "_skeleton.xml"));
        const JsonTree file = layoutFile(area);
        const auto decorations = JsonView(file)["animations"].members();
        // Without this, an empty list would skip the loop below and pass unnoticed.
        EXPECT_FALSE(decorations.empty()) << set;
        for (const auto& [name, settings] : decorations) {
            EXPECT_TRUE(drawn.armature(name)) << set << ": " << name;
        }
    }
}

// Players, their friends and the server know a level by its number alone, so new ones may only come in new areas. Each
// of these adds its number of levels here.
TEST(Map, KeepsEachLevelInItsPlace) {
    // Compared as a whole, so the number of areas, their order and the size of each must agree.
    // Moving a level from one area to the next fails even though the total stays the same.
    const std::vector<std::size_t> released{12, 15, 15, 15, 15, 15, 15, 15, 15, 15, 15, 15, 15};
    std::vector<std::size_t> levels;
    const JsonTree definitions = packagedFile("common/files/levels_definitions.json");
    for (const JsonView area : JsonView(definitions)["areas"].elements()) {
        levels.push_back(area["levels"].elements().size());
    }
    EXPECT_EQ(levels, released);
}

// Names all that somebody still has to do who adds one.
TEST(Map, HasAllThatAnAreaNeeds) {
    const JsonTree definitions = packagedFile("common/files/levels_definitions.json");
    const JsonTree config = packagedFile("common/files/config.json");
    const auto areas = JsonView(definitions)["areas"].elements().size();
    EXPECT_EQ(MapAssetsBundle::AREAS_COUNT, areas);
    EXPECT_EQ(JsonView(config)["game"]["availableAreasCount"].uint32(), areas);
    for (std::size_t area = 1; area <= areas; ++area) {
        for (const char* picture : {"map/textures/768/area%02d.png", "map/textures/768/areaSmall%02d.png",
                 "map/textures/768/areaPreview%02d.png", "area/%02d/textures/768/background%02d.png"}) {
            // The area is passed twice for the last pattern, which has two places for it: area 2
            // gives area/02/textures/768/background02.png. The other patterns use the first value
            // alone.
            const std::string path = util::sprintf(picture, area, area);
            // The preview of the first area is the one picture that may be missing.
            EXPECT_TRUE(Files().exists(ASSETS_DIR "/" + path) || path.ends_with("areaPreview01.png")) << path;
        }
    }
    inEveryLanguage([&](const Texts& texts) {
        for (std::size_t area = 0; area < areas; ++area) {
            // The lookup is itself the check, as Texts reports a missing entry. These keys count
            // from 0, so the first area's name is common.areas.0.name.
            texts[util::sprintf("common.areas.%d.name", area)];
        }
    });
}

} // namespace
