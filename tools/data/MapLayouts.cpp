#include "MapLayouts.h"

#include "assets/Table.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>

using Json = nlohmann::ordered_json;

namespace {

constexpr int ROWS = 3;

// The picture's width and the size of a level button.
constexpr int WIDTH = 1536;
constexpr int BUTTON_WIDTH = 108;
constexpr int BUTTON_HEIGHT = 125;
constexpr int GATE_WIDTH = 300;

struct Place {
    int x;
    int y;
};

Json json(Place place) { return {{"x", place.x}, {"y", place.y}}; }

Place centre(Place button) { return {button.x + BUTTON_WIDTH / 2, button.y + BUTTON_HEIGHT / 2}; }

// The path climbs in rows that run to and fro. Every second area is mirrored: there it goes on where the area below
// has ended.
class AreaPath {
public:
    explicit AreaPath(int area) : _rowLength(area == 0 ? 4 : 5), _mirrored(area % 2 == 1) {}

    int levelCount() const { return ROWS * _rowLength; }

    Place button(int level) const {
        const int row = level / _rowLength;
        const int step = level % _rowLength;
        const int column = row % 2 == 0 ? step : _rowLength - 1 - step;
        const int x = 190 + column * (_rowLength == 4 ? 349 : 262);
        const int y = 1130 - 390 * row - 36 * step - 30 * (step % 2);
        const bool belowGate = level == levelCount() - 2; // where the stars need room
        return {mirrored(x, BUTTON_WIDTH), belowGate ? std::max(y, 236) : y};
    }

    // Friends stand at the right of the level that they have reached. At the screen's edge there is no room: there
    // they stand at the left, below or above the friends of the level beside it.
    Place friendsOffset(int level) const {
        if (button(level).x < WIDTH - 300) {
            return {112, 30};
        }
        return {-92, level % _rowLength == 0 ? 90 : -50};
    }

    // The dots that lead to a level.
    Json dots(int level) const {
        const Place to = centre(button(level));
        if (level == 0) {
            return {json({to.x, 1340}), json({to.x, 1280})};
        }
        const Place from = centre(button(level - 1));
        Json dots = Json::array();
        for (int quarter = 1; quarter <= 3; ++quarter) {
            dots.push_back(json({from.x + (to.x - from.x) * quarter / 4, from.y + (to.y - from.y) * quarter / 4}));
        }
        return dots;
    }

    Place gate() const { return {mirrored(900, GATE_WIDTH), -190}; }

private:
    int mirrored(int x, int width) const { return _mirrored ? WIDTH - width - x : x; }

    int _rowLength;
    bool _mirrored;
};

Json levels(const AreaPath& path) {
    Json levels = Json::array();
    for (int level = 0; level < path.levelCount(); ++level) {
        levels.push_back({{"pos", json(path.button(level))}, {"friendsOffset", json(path.friendsOffset(level))},
            {"dots", path.dots(level)}});
    }
    return levels;
}

// Three on each side, and no two areas alike.
Json frontClouds(int area) {
    Json clouds = Json::array();
    for (int i = 0; i < 6; ++i) {
        Json cloud = {{"cloudType", 1 + (i + area) % 3}, {"x", i % 2 == 0 ? -230 : 1370},
            {"y", 60 + 215 * i + 40 * (area % 3)}, {"scale", (75 + 5 * ((i + area) % 4)) / 100.0}};
        if (i % 2 == 1) {
            cloud["flip"] = true;
        }
        clouds.push_back(cloud);
    }
    return clouds;
}

} // namespace

std::vector<Json> mapLayouts(int areaCount, const std::string& decorationsTable) {
    std::vector<Json> areas;
    for (int area = 0; area < areaCount; ++area) {
        const AreaPath path(area);
        areas.push_back({{"index", area}, {"gatePosition", json(path.gate())}, {"levels", levels(path)},
            {"frontClouds", frontClouds(area)}});
    }
    for (const TableLine& line : readTable(decorationsTable)) {
        const auto& words = line.words;
        try {
            Json& animation = areas.at(std::stoul(words.at(0)) - 1)["animations"][words.at(1)];
            animation["order"] = std::stoi(words.at(2));
            const Json shortest = std::stoi(words.at(3));
            animation["delay"] = words.size() == 4 ? shortest : Json{shortest, std::stoi(words[4])};
        } catch (const std::logic_error&) {
            throw std::runtime_error(line.where + ": here should stand area, armature, order and seconds");
        }
    }
    return areas;
}

int levelPlaces(int area) { return AreaPath(area).levelCount(); }
