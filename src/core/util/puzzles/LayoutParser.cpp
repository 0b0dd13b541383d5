/*
 * Builds a layout in steps that lean on each other. The tiles and patterns come first, for the
 * model is made from them; fixed tiles, semi-fixed pairs and the goal then look up tiles in that
 * model by id. Values are read through the data file, so a broken one ends in its fatal error.
 */
#include "util/puzzles/LayoutParser.h"

#include "util/DataFile.h"
#include "util/puzzles/ObjectiveParser.h"

std::unique_ptr<LayoutModel> LayoutParser::parseLayout(JsonView source) const {
    const std::vector<LayoutModel::TileVO> tiles = parseTiles(source["positions"]);
    auto layout = std::make_unique<LayoutModel>(tiles, parsePatterns(source["tiles"]));
    fixTiles(*layout, source["explicitTypes"]);
    layout->setSemiFixedPairs(parseSemiFixedPairs(*layout, source["semiFixedTiles"]));
    // Comes after the tiles exist, because a goal may name some of them by id.
    ObjectiveParser(_file).parseObjective(source["objectives"], *layout);
    return layout;
}

std::vector<LayoutModel::TileVO> LayoutParser::parseTiles(JsonView positions) const {
    std::vector<LayoutModel::TileVO> tiles;
    for (const JsonView position : _file.list(positions, "positions")) {
        const std::vector<JsonView> entry = position.elements();
        // Checked before the entry is indexed. Further elements after the fourth are allowed and
        // ignored.
        _file.require(entry.size() >= 4, "positions", "has an entry that is not [layer, y, x, id]");
        const auto number = [&](std::size_t i) { return _file.number(entry[i], "positions"); };
        // The file's order is turned round: [2, 5, 7, 31] becomes the tile with id 31 at x 7, y 5,
        // layer 2.
        tiles.push_back({number(3), {number(2), number(1), number(0)}});
    }
    // An empty list passes the check for a list, so it needs one of its own.
    _file.require(!tiles.empty(), "positions", "is empty");
    return tiles;
}

std::vector<PatternModel> LayoutParser::parsePatterns(JsonView tiles) const {
    std::vector<PatternModel> patterns;
    for (const JsonView entry : _file.list(tiles, "tiles")) {
        // An entry gives a pattern and a number of pairs, not of tiles: "pairs" of 3 stands for
        // six tiles.
        patterns.push_back({_file.text(entry["type"], "tiles"), _file.number(entry["pairs"], "tiles")});
    }
    return patterns;
}

// Ids that name no tile are passed over.
void LayoutParser::fixTiles(LayoutModel& layout, JsonView explicitTypes) const {
    for (const JsonView entry : explicitTypes.elements()) {
        // An entry whose id is unknown is skipped before its "type" is read, so a missing type
        // does no harm there.
        if (TileModel* tile = layout.getTileById(_file.number(entry["id"], "explicitTypes"))) {
            tile->setTileBehavior(TileBehavior::FIXED);
            tile->setTilePattern(_file.text(entry["type"], "explicitTypes"));
        }
    }
}

std::vector<LayoutModel::PositionPair> LayoutParser::parseSemiFixedPairs(
    const LayoutModel& layout, JsonView groups) const {
    std::vector<LayoutModel::PositionPair> pairs;
    for (const JsonView group : groups.elements()) {
        const std::vector<JsonView> ids = group.elements();
        // Keeps the two lookups below within the list, and refuses a group of three rather than
        // cutting it short.
        _file.require(ids.size() == 2, "semiFixedTiles", "has a group that is no pair");
        const TileModel* tile1 = layout.getTileById(_file.number(ids[0], "semiFixedTiles"));
        const TileModel* tile2 = layout.getTileById(_file.number(ids[1], "semiFixedTiles"));
        // Stricter than fixTiles: an unknown id is fatal here, since half a pair has no meaning.
        _file.require(tile1 && tile2, "semiFixedTiles", "names a tile that is not there");
        // The pair is kept as positions; the ids matter only for finding the tiles.
        pairs.emplace_back(tile1->position(), tile2->position());
    }
    return pairs;
}
