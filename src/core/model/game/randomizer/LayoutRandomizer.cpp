/*
 * Finds an order in which the tiles can be taken, and deals along it. findPickUpOrder plays each
 * try on a new SimulatedBoard, so the real tiles change only once an order is known. createLayout
 * then writes faces onto the tiles in that order, while randomize keeps the faces and moves
 * matching tiles onto the places that the order visits. In both cases neighbours in the order, 0
 * and 1, 2 and 3 and so on, form a pair.
 */
#include "model/game/randomizer/LayoutRandomizer.h"

#include "model/game/randomizer/ParametrizedTwoTilesFinder.h"
#include "model/game/randomizer/SimulatedBoard.h"
#include "util/ErrorFactory.h"
#include "util/log/Log.h"
#include "util/randomizers/shuffle.h"

namespace {

// The count starts at 1 and must stay below this, so at most 49 tries are made.
constexpr int NUMBER_OF_TRIES_TO_FAIL_LAYOUT = 50;

void append(Tiles& tiles, const Tiles& more) { tiles.insert(tiles.end(), more.begin(), more.end()); }

// The two tiles must be appended together, because dealing reads the order two by two.
void take(SimulatedBoard& board, Tiles& order, const TilePairVO& pair) {
    board.solve(pair);
    append(order, {pair.tile1, pair.tile2});
}

// Each face once for every pair, in random order.
std::vector<std::string> makePool(const LayoutModel& layout, IRandom& random) {
    // Limits what a pattern's count can add: a negative one adds nothing, and a huge one no more
    // faces than there are tiles.
    const int mostThatCount = static_cast<int>(layout.tiles().size());
    std::vector<std::string> faces;
    for (const PatternModel& pattern : layout.patterns()) {
        faces.insert(faces.end(), std::clamp(pattern.count, 0, mostThatCount), pattern.type);
    }
    shuffle(faces, random);
    return faces;
}

} // namespace

Tiles LayoutRandomizer::createLayout() {
    const std::vector<std::string> faces = makePool(_layout, _random);
    const std::optional<Tiles> tiles = findPickUpOrder(Deal::NEW);
    // An empty pool is refused while there are tiles to deal, as the remainder below would divide
    // by zero.
    if (!tiles || (faces.empty() && !tiles->empty())) {
        ErrorFactory::throwError(this, "Layout randomizer FAILED!");
    }
    if (tiles->size() > 2 * faces.size()) {
        ErrorFactory::reportError(this, "Only", faces.size(), "pairs of faces for", tiles->size(), "tiles");
    }
    // Tiles 0 and 1 share a face, then 2 and 3. With three faces, tiles 6 and 7 start over: 6 / 2
    // % 3 is 0.
    for (std::size_t i = 0; i < tiles->size(); ++i) {
        (*tiles)[i]->setTilePattern(faces[i / 2 % faces.size()]);
    }
    return *tiles;
}

bool LayoutRandomizer::randomize(bool lazy) {
    const auto order = findPickUpOrder(lazy ? Deal::LAZY_RESHUFFLE : Deal::RESHUFFLE);
    if (!order) {
        return false;
    }
    // The places are copied before anything moves, since setPosition overwrites them.
    std::vector<TilePositionVO> positions;
    for (const TileModel* tile : *order) {
        positions.push_back(tile->position());
    }
    // From here on matching tiles stand side by side, so that pair k lands on places 2k and 2k +
    // 1, which the simulation took together. A lazy order starts with one free pair, and so the
    // first matching pair becomes free.
    std::vector<TilePairVO> pairs = LayoutModel::matchingPairs(*order);
    shuffle(pairs, _random);

    Tiles moved;
    for (const TilePairVO& pair : pairs) {
        append(moved, {pair.tile1, pair.tile2});
    }
    for (TileModel* tile : *order) { // those without a partner go last
        if (std::ranges::find(moved, tile) == moved.end()) {
            moved.push_back(tile);
        }
    }
    for (std::size_t i = 0; i < moved.size(); ++i) {
        moved[i]->setPosition(positions[i]);
    }
    // The tiles have changed places, so what blocks what must be worked out again.
    _layout.updateConnections();
    return true;
}

bool LayoutRandomizer::canRandomize(bool lazy) {
    return findPickUpOrder(lazy ? Deal::LAZY_RESHUFFLE : Deal::RESHUFFLE).has_value();
}

std::optional<Tiles> LayoutRandomizer::findPickUpOrder(Deal deal) {
    const Tiles tiles = SimulatedBoard(_layout).remainingTiles();
    // Moving tiles about can't help when no two of them match. A new deal skips this test, because
    // its faces are still to be laid.
    if (deal != Deal::NEW && !tiles.empty() && LayoutModel::matchingPairs(tiles).empty()) {
        return {};
    }
    std::optional<Tiles> incompleteOrder;
    for (_tries = 1; _tries < NUMBER_OF_TRIES_TO_FAIL_LAYOUT; ++_tries) {
        SimulatedBoard board(_layout);
        Tiles order = deal == Deal::NEW ? takeSemiFixedPairs(board) : Tiles();
        // The picks are random, so a try that ends with a single free tile is dropped and another
        // may do better.
        if (!takePairs(board, order, deal == Deal::LAZY_RESHUFFLE)) {
            continue;
        }
        const Tiles left = board.remainingTiles();
        if (order.empty() && !left.empty() && deal != Deal::NEW) {
            continue; // new places would free none of them
        }
        append(order, left);
        // A lazy reshuffle expects tiles to be left over. Otherwise the order is kept as a
        // fallback while further tries look for a complete one, and the latest fallback is
        // returned if none does.
        if (left.empty() || deal == Deal::LAZY_RESHUFFLE) {
            Log::d(this, "=========== Found solution in ", _tries, " tries =========");
            return order;
        }
        incompleteOrder = order; // fixed tiles without a partner hold the rest back
    }
    Log::d(this, "== Layout randomizer FAILED with tries:", _tries);
    return incompleteOrder;
}

// They leave the board first, free or not, and so get one face each.
Tiles LayoutRandomizer::takeSemiFixedPairs(SimulatedBoard& board) const {
    Tiles taken;
    for (const auto& [position1, position2] : _layout.semiFixedPairs()) {
        TileModel* tile1 = _layout.getTileByPosition(position1);
        TileModel* tile2 = _layout.getTileByPosition(position2);
        // Besides missing tiles this turns away a tile paired with itself, and one that an earlier
        // pair has already taken.
        if (tile1 != tile2 && board.canDeal(tile1) && board.canDeal(tile2)) {
            take(board, taken, {tile1, tile2});
        }
    }
    return taken;
}

// Until none is left. False when a single tile stays behind.
bool LayoutRandomizer::takePairs(SimulatedBoard& board, Tiles& order, bool onlyOne) const {
    const ParametrizedTwoTilesFinder finder(_layout.complexity(), _random);
    while (true) {
        // Fixed tiles go first in every round, as they may block tiles that can be dealt.
        board.solveFixedTiles();
        // This refers to the board's own list, which take changes; the finder gets a copy.
        const Tiles& free = board.freeTiles();
        if (free.size() < 2) {
            return free.empty();
        }
        take(board, order, finder.findRandomTwoTiles(free));
        if (onlyOne) {
            return true;
        }
    }
}
