/*
 * Builds the JSON files of all levels in memory from the level table, the silhouettes and the
 * atlas of faces. makeLevels() first creates the area definitions, then goes through the levels.
 * Each gets a puzzle, either parsed from a hand-written file or put together by chooseFaces(),
 * tiles() and layout(), and a short definition that is derived from this finished puzzle. The
 * definition goes into its area, and the areas are stored as one more file at the end.
 */
#include "Levels.h"

#include "Boards.h"
#include "Goals.h"
#include "LevelTable.h"
#include "MapLayouts.h"
#include "assets/Files.h"
#include "assets/Table.h"
#include "display/Rectangle.h"
#include "model/game/layout/LayoutModel.h"
#include "util/sprintf.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>

using Json = nlohmann::ordered_json;

namespace {

constexpr const char* ATLAS = "art/game_tiles/atlas.txt";

[[noreturn]] void fail(const LevelRow& level, const std::string& what) {
    throw std::runtime_error(level.where + ": " + what);
}

std::vector<LayoutModel::TileVO> tiles(
    const LevelRow& level, const BoardRow& board, const std::map<std::string, Board>& silhouettes) {
    const auto silhouette = silhouettes.find(board.silhouette);
    if (silhouette == silhouettes.end() || silhouette->second.empty()) {
        fail(level, "there is no silhouette " + board.silhouette);
    }
    std::vector<LayoutModel::TileVO> tiles;
    for (const TilePositionVO& place : stackLayers(silhouette->second, board.layers, board.stacking)) {
        // The size is taken before the tile is added, so ids count from 1 in the order of
        // stacking.
        tiles.push_back({static_cast<int>(tiles.size()) + 1, place});
    }
    if (tiles.empty()) {
        fail(level, "a " + board.silhouette + " doesn't carry so many layers");
    }
    return tiles;
}

// The names of the faces that are drawn, family by family: "a1", "a2" and so on, then those that begin with b.
using Families = std::vector<std::vector<std::string>>;

Families readFaces(const std::string& path) {
    Families families;
    for (const TableLine& line : readTable(path)) {
        const std::string& name = line.words[0];
        if (line.option("from") != "tile") {
            continue;
        }
        // A family ends where the first letter changes, so a letter that returns further down
        // begins another family. A new family gets its first name at once, hence back().front()
        // exists.
        if (families.empty() || families.back().front().front() != name.front()) {
            families.emplace_back();
        }
        families.back().push_back(name);
    }
    return families;
}

// Neighbouring levels show different ones. The fewer families they come from, the more look alike.
std::vector<std::string> chooseFaces(const LevelRow& level, const AreaRow& area, const Families& families) {
    const std::size_t count = std::min<std::size_t>(area.families.value_or(families.size()), families.size());
    std::vector<std::string> faces;
    for (int i = 0; i < level.faces + level.singleFaces; ++i) {
        // Goes round count families, starting at the level's number, and takes the next face of
        // each in every further round. Level 5 with 3 of 10 families uses those at 5, 6 and 7,
        // then 5 again with its next face. Once i / count reaches the size of a family, its faces
        // come round again, which the check below refuses.
        const auto& family = families[(level.number + i % count) % families.size()];
        const std::string& face = family[(level.number + i / count) % family.size()];
        if (std::ranges::find(faces, face) != faces.end()) {
            fail(level, "the board has " + face + " twice: its family is too small. In " + ATLAS +
                            " the faces of a family stand together");
        }
        faces.push_back(face);
    }
    return faces;
}

Json dealFaces(const LevelRow& level, const std::vector<std::string>& names, int pairs) {
    const int shared = pairs - level.singleFaces;
    if (shared < level.faces) {
        fail(level, "there are more faces than pairs");
    }
    Json faces;
    for (int i = 0; i < static_cast<int>(names.size()); ++i) {
        // With 30 pairs for 12 shared and 2 single faces, 28 pairs are shared: 28 / 12 = 2, and
        // the 4 left over go to the first four faces, which get 3. Together that is 4 * 3 + 8 * 2
        // + 2 = 30.
        const int count = i < level.faces ? shared / level.faces + (i < shared % level.faces) : 1;
        faces.push_back({{"type", names[i]}, {"pairs", count}});
    }
    return faces;
}

Json layout(
    const LevelRow& level, const std::vector<std::string>& faces, const std::vector<LayoutModel::TileVO>& tiles) {
    constexpr double MAX_WIDTH = 36;
    constexpr double MAX_HEIGHT = 44;
    const LayoutModel board(tiles, {});
    const Rectangle bounds = board.getBoardBoundsRectangle();
    if (bounds.width > MAX_WIDTH || bounds.height > MAX_HEIGHT) {
        fail(level, "the board is too large for a phone");
    }
    Json positions;
    for (const TileModel* tile : board.tiles()) {
        // In a position, y stands before x.
        positions.push_back({tile->layer(), tile->posy(), tile->posx(), tile->id()});
    }
    // Gold tiles take no part in the deal of faces: 60 tiles with 10 gold ones leave 25 pairs.
    const int gold = level.goal == LevelRow::GOLD ? level.goalAmount : 0;
    return {{"positions", positions}, {"tiles", dealFaces(level, faces, (static_cast<int>(tiles.size()) - gold) / 2)},
        {"objectives", Json::array({placeGoal(level, board)})}};
}

// What the points of a milestone may win. An empty list stands for the game's common one, which has extra time: that
// is of no use where moves are counted.
Json prizes(const LevelRow& level) {
    if (level.limitType != "moves") {
        return Json::array();
    }
    return {{{"inventoryItem", "movesExtender"}, {"config", {{"extraMoves", 1}}}},
        {{"inventoryItem", "magnetPowerUp"}, {"config", {{"pairsToSolveCount", 2}}}},
        {{"inventoryItem", "highlightPowerUp"}, {"config", {{"lifeTimeInMoves", 3}}}}};
}

Json puzzle(
    const LevelRow& level, const std::vector<std::string>& faces, const std::map<std::string, Board>& silhouettes) {
    Json puzzle;
    if (!level.limitType.empty()) {
        puzzle["constraints"] = Json::array({{{"type", level.limitType}, {"value", level.limit}}});
    }
    for (const BoardRow& board : level.boards) {
        // All boards of a level show the same faces. The first push_back() turns the missing entry
        // into an array.
        puzzle["layouts"].push_back(layout(level, faces, tiles(level, board, silhouettes)));
    }
    for (const int points : level.prizes) {
        puzzle["scoreProgressRewardMileStones"][std::to_string(points)] = prizes(level);
    }
    return puzzle;
}

// Reads the finished puzzle and not the level's row, so that hand-written puzzles are treated like
// the others. Those must therefore have layouts with objectives and positions: operator[] on a
// const Json doesn't add a missing key, and asking for one is undefined. With several layouts only
// their number counts, otherwise the first objective decides.
Json goal(const Json& layouts) {
    if (layouts.size() > 1) {
        return {{"type", "allLayouts"}, {"value", layouts.size()}};
    }
    const Json& objective = layouts[0]["objectives"][0];
    if (objective.contains("goalTiles")) {
        return {{"type", "tiles"}, {"value", objective["goalTiles"].size()}};
    }
    if (objective.contains("uncoverimages")) {
        return {{"type", "images"}, {"value", objective["uncoverimages"][0]["images"].size()}};
    }
    return {{"type", "all"}, {"value", layouts[0]["positions"].size()}};
}

Json definition(const LevelRow& level, std::size_t index, const Json& puzzle) {
    Json definition = {{"index", index}, {"goal", goal(puzzle["layouts"])}};
    if (puzzle.contains("constraints")) {
        definition["constraint"] = puzzle["constraints"][0];
    }
    // readLevel() has made sure that there are three, for levels by hand as well.
    definition["starsPoints"] = {{"first", level.stars[0]}, {"second", level.stars[1]}, {"third", level.stars[2]}};
    return definition;
}

Json areaDefinition(const AreaRow& area, std::size_t index) {
    Json definition = {{"index", index}};
    if (area.lock) {
        definition["unlockRequirements"] = {{"type", "areaUnlock"}, {"requiredFriends", area.lock->friends},
            {"costs", area.lock->costs}, {"unlockAfter", area.lock->unlockAfter}};
    }
    // Set even for an area without levels. makeLevels() compares the size of this array with the
    // places on the map and appends to it.
    definition["levels"] = Json::array();
    return definition;
}

// Level 7 gives puzzles/lr_level_007.json. This is the key in the result and also the path below
// the sources where a hand-written puzzle is read.
std::string puzzlePath(const LevelRow& level) { return util::sprintf("puzzles/lr_level_%03d.json", level.number); }

} // namespace

std::map<std::string, Json> makeLevels(const std::string& sources) {
    const LevelTable table = readLevelTable(sources + "/levels/levels.txt");
    const auto silhouettes = readSilhouettes(sources + "/levels/silhouettes.txt");
    const Families families = readFaces(sources + "/../" + ATLAS);
    Json areas;
    for (const AreaRow& area : table.areas) {
        areas.push_back(areaDefinition(area, areas.size()));
    }
    std::map<std::string, Json> levelFiles;
    for (const LevelRow& level : table.levels) {
        const std::string path = puzzlePath(level);
        const bool byHand = level.boards.empty();
        levelFiles[path] = byHand ? Json::parse(files::read(sources + "/" + path))
                                  : puzzle(level, chooseFaces(level, table.areas[level.area], families), silhouettes);
        Json& levels = areas[level.area]["levels"];
        // Checked before the level is added. There are 12 places in area 0 and 15 in the others,
        // so a 13th level in area 0 fails.
        if (static_cast<int>(levels.size()) == levelPlaces(level.area)) {
            throw std::runtime_error(
                level.where + ": the area's map has no place for this level, see MapLayouts.cpp");
        }
        // This index counts from 0 within the area, unlike the level's number, which runs on
        // through all areas.
        levels.push_back(definition(level, levels.size(), levelFiles[path]));
    }
    // The areas are copied here, so this has to wait until every level has been added.
    levelFiles["common/files/levels_definitions.json"]["areas"] = areas;
    return levelFiles;
}
