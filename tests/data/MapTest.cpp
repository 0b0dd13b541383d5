#include "assets/MapAssetsBundle.h"
#include "data/packagedFile.h"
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

JsonTree layoutFile(int area) { return packagedFile(util::sprintf("map/files/area%02d.json", area)); }

std::vector<Place> levelButtons(int area) {
    std::vector<Place> places;
    const JsonTree file = layoutFile(area);
    for (const JsonView level : JsonView(file)["levels"].elements()) {
        places.emplace_back(level["pos"]);
    }
    return places;
}

TEST(Map, ShowsEveryLevelOnAPhone) {
    constexpr int CUT_EDGE = 135;
    constexpr int PICTURE_WIDTH = 1536;
    constexpr int BUTTON_WIDTH = 108;
    for (int area = 1; area <= 13; ++area) {
        const auto buttons = levelButtons(area);
        EXPECT_EQ(buttons.size(), area == 1 ? 12 : 15) << "area " << area;
        for (const Place& button : buttons) {
            EXPECT_GE(button.x, CUT_EDGE) << "area " << area;
            EXPECT_LE(button.x + BUTTON_WIDTH, PICTURE_WIDTH - CUT_EDGE) << "area " << area;
        }
    }
}

TEST(Map, LeavesRoomForTheStarsAboveEachLevel) {
    for (int area = 1; area <= 13; ++area) {
        const auto buttons = levelButtons(area);
        for (std::size_t i = 0; i < buttons.size(); ++i) {
            for (std::size_t k = 0; k < i; ++k) {
                const double distance = std::hypot(buttons[i].x - buttons[k].x, buttons[i].y - buttons[k].y);
                EXPECT_GE(distance, 240) << "area " << area << ", levels " << k + 1 << " and " << i + 1;
            }
        }
    }
}

TEST(Map, MovesDecorationsThatAreDrawn) {
    for (int area = 1; area <= 6; ++area) {
        const std::string set = util::sprintf("a%02d", area);
        const Skeleton drawn(packagedBytes("map/animations/areas/" + set + "/" + set + "_skeleton.xml"));
        const JsonTree file = layoutFile(area);
        const auto decorations = JsonView(file)["animations"].members();
        EXPECT_FALSE(decorations.empty()) << set;
        for (const auto& [name, settings] : decorations) {
            EXPECT_TRUE(drawn.armature(name)) << set << ": " << name;
        }
    }
}

// Players, their friends and the server know a level by its number alone, so new ones may only come in new areas.
TEST(Map, KeepsEachLevelInItsPlace) {
    const JsonTree definitions = packagedFile("common/files/levels_definitions.json");
    const auto areas = JsonView(definitions)["areas"].elements();
    const std::size_t released[] = {12, 15, 15, 15, 15, 15, 15, 15, 15, 15, 15, 15, 15};
    ASSERT_GE(areas.size(), std::size(released));
    for (std::size_t i = 0; i < std::size(released); ++i) {
        EXPECT_EQ(areas[i]["levels"].elements().size(), released[i]) << "area " << i + 1;
    }
}

// Whatever somebody forgets who adds one.
TEST(Map, HasAllThatAnAreaNeeds) {
    const JsonTree definitions = packagedFile("common/files/levels_definitions.json");
    const JsonTree config = packagedFile("common/files/config.json");
    const auto areas = JsonView(definitions)["areas"].elements();
    EXPECT_EQ(areas.size(), MapAssetsBundle::AREAS_COUNT);
    EXPECT_EQ(JsonView(config)["game"]["availableAreasCount"].uint32(), MapAssetsBundle::AREAS_COUNT);
    int levels = 0;
    for (std::size_t i = 0; i < areas.size(); ++i) {
        const int area = static_cast<int>(i) + 1;
        EXPECT_EQ(levelButtons(area).size(), areas[i]["levels"].elements().size()) << "area " << area;
        levels += static_cast<int>(areas[i]["levels"].elements().size());
        for (const std::string language : {"de", "en", "es", "fr", "it", "pt", "tr"}) {
            const JsonTree texts = packagedFile("messages/messages-" + language + ".json");
            const std::string key = util::sprintf("common.areas.%d.name", static_cast<int>(i));
            EXPECT_FALSE(JsonView(texts)[key].text().empty()) << language << ": " << key;
        }
        packagedBytes(util::sprintf("map/textures/768/area%02d.png", area));
        packagedBytes(util::sprintf("area/%02d/textures/768/background%02d.png", area, area));
        if (area > 1) {
            packagedBytes(util::sprintf("map/textures/768/areaPreview%02d.png", area));
        }
    }
    packagedBytes(util::sprintf("puzzles/lr_level_%03d.json", levels));
}

} // namespace
