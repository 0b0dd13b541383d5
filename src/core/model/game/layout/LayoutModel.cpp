/*
 * Holds the tiles of a board and keeps their free flags in step with what is solved. The tiles are
 * made once in the constructor, and the searches walk them in that order and return pointers to
 * them. Pairs are taken or put back through changeSolvedStateOfPair(), which updates both tiles
 * and their neighbours before it tells the listeners. The methods that take several pairs use it
 * too, and look for candidates again after every pair.
 */
#include "model/game/layout/LayoutModel.h"

#include "display/Rectangle.h"
#include "model/game/goals/AbstractGoal.h"
#include "model/game/layout/TileViewConfig.h"

namespace {

template <class Condition>
Tiles select(const Tiles& tiles, const Condition& condition) {
    Tiles selected;
    std::ranges::copy_if(tiles, std::back_inserter(selected), condition);
    return selected;
}

template <class Condition>
TileModel* find(const Tiles& tiles, const Condition& condition) {
    const auto found = std::ranges::find_if(tiles, condition);
    return found == tiles.end() ? nullptr : *found;
}

// The solvable flag depends only on the neighbours and may stay true for a tile that is off the
// board, so both must be asked.
bool isFree(const TileModel* tile) { return tile->solvable() && !tile->solved(); }

// Takes up to so many pairs from the candidates, which change with every pair.
template <class Candidates>
std::vector<TilePairVO> solvePairs(LayoutModel& layout, int count, const Candidates& candidates) {
    std::vector<TilePairVO> solved;
    while (static_cast<int>(solved.size()) < count) {
        Tiles tiles = candidates();
        TilePairVO pair;
        // With the faces A, B, A, C the last tile, C, finds no partner and is dropped; then the
        // second A is paired with the first.
        while (!pair.tile2 && !tiles.empty()) {
            pair.tile1 = tiles.back();
            tiles.pop_back();
            pair.tile2 = find(tiles, [&](const TileModel* tile) { // the last with the first that matches
                return tile->tilePattern() == pair.tile1->tilePattern();
            });
        }
        // No two candidates match, so the caller gets fewer pairs than it asked for.
        if (!pair.tile2) {
            break;
        }
        // Changes the solved and free flags that the next call of candidates() reads.
        layout.changeSolvedStateOfPair(true, pair);
        solved.push_back(pair);
    }
    return solved;
}

} // namespace

LayoutModel::LayoutModel(const std::vector<TileVO>& tiles, std::vector<PatternModel> patterns)
    : _patterns(std::move(patterns)) {
    for (const TileVO& tile : tiles) {
        // The index is the tile's place in _tiles, by which the connections are looked up. The
        // deque does not move its elements as it grows, so these pointers stay valid.
        _tiles.push_back(&_ownedTiles.emplace_back(static_cast<int>(_tiles.size()), tile.id, tile.position));
    }
    updateConnections();
}

// Defined here, where AbstractGoal is a complete type, as the unique_ptr needs that to delete the
// goal.
LayoutModel::~LayoutModel() = default;

void LayoutModel::setGoal(std::unique_ptr<AbstractGoal> goal, int complexity) {
    _goal = std::move(goal);
    _complexity = complexity;
}

void LayoutModel::changeSolvedStateOfPair(bool solved, const TilePairVO& pair) {
    for (TileModel* tile : {pair.tile1, pair.tile2}) {
        tile->setSolved(solved);
        _connections.tileSolvedStateUpdated(*tile);
    }
    // Called after both tiles and their neighbours are updated, so that listeners see the board as
    // it now is. UncoverImagesGoal relies on this when it asks for the unsolved tiles.
    tilePairSolvedDelegate.call(pair);
}

void LayoutModel::reset() {
    for (TileModel* tile : _tiles) {
        tile->setSolved(false);
    }
    // Waits until all tiles are back, since a tile's free flag depends on the state of those
    // around it. Listeners of tilePairSolvedDelegate are not called.
    _connections.updateTilesState(_tiles);
}

void LayoutModel::updateConnections() {
    // Comes first, as the free flags are worked out from the connections, and these from the
    // positions.
    _connections.createConnections(_tiles);
    _connections.updateTilesState(_tiles);
}

TileModel* LayoutModel::getTileById(int id) const {
    return find(_tiles, [&](const TileModel* tile) { return tile->id() == id; });
}

TileModel* LayoutModel::getTileByPosition(const TilePositionVO& position) const {
    return find(_tiles, [&](const TileModel* tile) { return tile->position() == position; });
}

Tiles LayoutModel::getSolvedTiles() const {
    return select(_tiles, [](const TileModel* tile) { return tile->solved(); });
}

Tiles LayoutModel::getUnsolvedTiles() const {
    return select(_tiles, [](const TileModel* tile) { return !tile->solved(); });
}

Tiles LayoutModel::getTilesByPattern(const std::string& tilePattern) const {
    return select(
        _tiles, [&](const TileModel* tile) { return !tile->solved() && tile->tilePattern() == tilePattern; });
}

Tiles LayoutModel::getSolvableTiles() const { return select(_tiles, isFree); }

Tiles LayoutModel::getSolvableTilesByPattern(const std::string& tilePattern) const {
    return select(_tiles, [&](const TileModel* tile) {
        return isFree(tile) && !tilePattern.empty() && tile->tilePattern() == tilePattern;
    });
}

std::vector<TilePairVO> LayoutModel::getSolvablePairs() const { return matchingPairs(getSolvableTiles()); }

std::vector<TilePairVO> LayoutModel::solveNonGoalPairs(int count) {
    return solvePairs(*this, count,
        [this] { return select(_tiles, [](const TileModel* tile) { return !tile->solved() && !tile->goal(); }); });
}

std::vector<TilePairVO> LayoutModel::solveUnblockedPairs(int count) {
    // Asking again for each pair brings in the tiles that the pair before has set free.
    return solvePairs(*this, count, [this] { return getSolvableTiles(); });
}

Rectangle LayoutModel::getBoardBoundsRectangle(bool onlyUnsolved) const {
    const Tiles tiles = onlyUnsolved ? getUnsolvedTiles() : _tiles;
    // The code below reads tiles.front(), which an empty list does not have.
    if (tiles.empty()) {
        return {};
    }
    // Coordinates are those of a tile's corner, so one tile size is added to reach the far edge of
    // the last tile. Corners at 2 and 12 with a width of 4 give a start of 2 and a width of 14.
    const auto range = [&](auto coordinate, double tileSize) {
        double first = coordinate(*tiles.front());
        double last = first;
        for (const TileModel* tile : tiles) {
            first = std::min(first, coordinate(*tile));
            last = std::max(last, coordinate(*tile));
        }
        return std::pair(first, last - first + (last > 0 ? tileSize : 0));
    };
    const auto [x, width] =
        range([](const TileModel& tile) { return tile.posx() + tile.layer() * TileViewConfig::LAYER_X_UNIT_OFFSET; },
            TileViewConfig::TILE_WIDTH_IN_UNITS);
    const auto [y, height] =
        range([](const TileModel& tile) { return tile.posy() + tile.layer() * TileViewConfig::LAYER_Y_UNIT_OFFSET; },
            TileViewConfig::TILE_HEIGHT_IN_UNITS);
    return {x, y, width, height};
}

std::string LayoutModel::toString() const {
    const Tiles unsolved = getUnsolvedTiles();
    std::string text =
        "Tiles: " + std::to_string(_tiles.size()) + "; Unsolved: " + std::to_string(unsolved.size()) + "; ";
    for (const TileModel* tile : unsolved) {
        // The letter after the slash is T for a free tile and F for a blocked one.
        text += tile->tilePattern() + (tile->solvable() ? "(F/T); " : "(F/F); ");
    }
    return text;
}

std::vector<TilePairVO> LayoutModel::matchingPairs(const Tiles& tiles) {
    std::vector<TilePairVO> pairs;
    // Holds at most one tile of a face, since the second one closes the pair and takes the first
    // out. The faces A, B, A, A give one pair, the first and third tile; B and the last A stay
    // here and are in no pair.
    Tiles waiting;
    for (TileModel* tile : tiles) {
        const auto match = std::ranges::find_if(
            waiting, [&](const TileModel* other) { return other->tilePattern() == tile->tilePattern(); });
        if (match == waiting.end()) {
            waiting.push_back(tile);
        } else {
            pairs.push_back({*match, tile});
            // Only after the pair is stored, because erasing makes the iterator invalid.
            waiting.erase(match);
        }
    }
    return pairs;
}
