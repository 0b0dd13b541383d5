/*
 * Deals faces so that the layout can be solved, and looks for a free pair, both by comparing
 * everything with everything. connect() finds out which tiles hold which, pickUp() clears the
 * board in random pairs, and dealPlainly() gives both tiles of a pair the same face, so that
 * taking them in this order solves the game. Tiles point at each other inside one vector, which
 * therefore must not grow or be copied once connected.
 */
#include "PlainDeal.h"

#include "util/randomizers/shuffle.h"

#include <map>

namespace {

// Here blocked lists the tiles to check again when this one goes: those beneath it and its
// neighbours at the sides. The other three lists hold what can keep this tile from being free.
struct Tile {
    TileModel* model;
    bool solved = false;
    bool free = false;
    std::vector<Tile*> blocked = {};
    std::vector<Tile*> covering = {};
    std::vector<Tile*> left = {};
    std::vector<Tile*> right = {};
};

// Tiles are 4 units wide and high, so closer than that they overlap. From two layers on, the upper
// tile is also shifted: two layers apart, only lower tiles with x and y from -3 to 0 count as
// covered.
bool covers(const TileModel& upper, const TileModel& lower) {
    constexpr double SHIFT_X = 20.0 / 29;
    constexpr double SHIFT_Y = 20.0 / 36;
    const int layers = upper.layer() - lower.layer();
    const int x = lower.posx() - upper.posx();
    const int y = lower.posy() - upper.posy();
    return layers > 0 && std::abs(x) < 4 && std::abs(y) < 4 &&
           (layers == 1 || (x + layers * SHIFT_X > -4 && x + (layers + 3) * SHIFT_X < 4 &&
                               y + layers * SHIFT_Y > -4 && y + (layers + 4) * SHIFT_Y < 4));
}

// Nothing may lie on top, and one side has to be open. An empty list counts as gone, so a tile at
// the edge of a row is open there.
void updateFree(Tile& tile) {
    const auto gone = [](const std::vector<Tile*>& tiles) {
        return std::ranges::all_of(tiles, [](const Tile* other) { return other->solved; });
    };
    tile.free = gone(tile.covering) && (gone(tile.left) || gone(tile.right));
}

std::vector<Tile> connect(const LayoutModel& layout) {
    std::vector<Tile> tiles;
    // All tiles must be in the vector before the loops below take their addresses, because growing
    // would move them.
    for (TileModel* tile : layout.tiles()) {
        tiles.push_back({tile});
    }
    for (Tile& tile : tiles) {
        for (Tile& other : tiles) {
            if (covers(*tile.model, *other.model)) {
                tile.blocked.push_back(&other);
                other.covering.push_back(&tile);
            } else if (tile.model->layer() == other.model->layer() &&
                       std::abs(tile.model->posy() - other.model->posy()) < 4 &&
                       std::abs(tile.model->posx() - other.model->posx()) == 4) {
                (other.model->posx() < tile.model->posx() ? tile.left : tile.right).push_back(&other);
                // The loops visit both orders of a pair, so each neighbour also gets its own entry
                // from the other visit.
                other.blocked.push_back(&tile);
            }
        }
    }
    for (Tile& tile : tiles) {
        updateFree(tile);
    }
    return tiles;
}

int distance(const TileModel& a, const TileModel& b) {
    return std::abs(a.posx() - b.posx()) + std::abs(a.posy() - b.posy()) + 20 * std::abs(a.layer() - b.layer());
}

// Empty when a tile stays behind.
Tiles pickUp(std::vector<Tile>& tiles, IRandom& random) {
    Tiles order;
    while (true) {
        std::vector<Tile*> free;
        for (Tile& tile : tiles) {
            if (tile.free && !tile.solved) {
                free.push_back(&tile);
            }
        }
        // Among the remaining tiles, the leftmost of the highest layer is always free, so no free
        // tile means that all are taken. A single one has no partner, and the attempt fails.
        if (free.size() < 2) {
            return free.empty() ? order : Tiles();
        }
        const std::size_t index = random.index(free.size());
        Tile* first = free[index];
        free.erase(free.begin() + static_cast<std::ptrdiff_t>(index));
        std::vector<std::pair<int, Tile*>> others;
        for (Tile* other : free) {
            others.emplace_back(distance(*first->model, *other->model), other);
        }
        std::ranges::sort(others);
        for (Tile* tile : {first, others[random.index(others.size())].second}) {
            tile->solved = true;
            // Only these can have become free. The second tile of the pair is already chosen, so
            // this doesn't change the choice.
            for (Tile* blocked : tile->blocked) {
                updateFree(*blocked);
            }
            order.push_back(tile->model);
        }
    }
}

} // namespace

void dealPlainly(LayoutModel& layout, IRandom& random) {
    Tiles order;
    // Tries again until no tile stays behind, so the layout needs at least one pair and an order
    // in which it can be cleared.
    while (order.empty()) {
        std::vector<Tile> tiles = connect(layout);
        order = pickUp(tiles, random);
    }
    std::vector<std::string> faces;
    for (const PatternModel& pattern : layout.patterns()) {
        faces.insert(faces.end(), pattern.count, pattern.type);
    }
    shuffle(faces, random);
    for (std::size_t i = 0; i < order.size(); ++i) {
        // Tiles 0 and 1 share face 0, tiles 2 and 3 face 1. So the count of a pattern means pairs,
        // and there must be a face for every pair.
        order[i]->setTilePattern(faces[i / 2]);
    }
    connect(layout);
}

bool hasFreePairPlainly(const LayoutModel& layout) {
    std::map<std::string, TileModel*> waiting;
    std::vector<TilePairVO> pairs;
    for (TileModel* tile : layout.tiles()) {
        if (tile->solvable() && !tile->solved()) {
            TileModel*& partner = waiting[tile->tilePattern()];
            if (partner) {
                pairs.push_back({partner, tile});
            }
            // A finished pair frees the place for the next tile with this face: three equal tiles
            // give one pair, four give two.
            partner = partner ? nullptr : tile;
        }
    }
    return !pairs.empty();
}
