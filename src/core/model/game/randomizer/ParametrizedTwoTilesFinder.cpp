/*
 * Picks one tile at random and then its partner from a stretch of the others, sorted by distance
 * from the first. The complexity sets where that stretch begins and ends.
 */
#include "model/game/randomizer/ParametrizedTwoTilesFinder.h"

#include "runtime/Random.h"

#include <algorithm>
#include <cstdlib>

namespace {

constexpr int DIFFICULTY_SCALE = 10;

// One layer apart counts as much as 20 grid units sideways.
int distance(const TileModel& a, const TileModel& b) {
    constexpr int UNITS_OF_A_LAYER = 20;
    return std::abs(a.posx() - b.posx()) + std::abs(a.posy() - b.posy()) +
           UNITS_OF_A_LAYER * std::abs(a.layer() - b.layer());
}

} // namespace

ParametrizedTwoTilesFinder::ParametrizedTwoTilesFinder(int complexity, IRandom& random)
    : _complexity(std::clamp(complexity, 0, 2 * DIFFICULTY_SCALE)), _random(random) {}

TilePairVO ParametrizedTwoTilesFinder::findRandomTwoTiles(Tiles candidates) const {
    // The first tile is swapped to the end and removed, so it can't become its own partner.
    std::swap(candidates[_random.index(candidates.size())], candidates.back());
    TileModel* first = candidates.back();
    candidates.pop_back();

    const int count = static_cast<int>(candidates.size());
    int begin = 0;
    int end = count;
    if (_complexity <= DIFFICULTY_SCALE) {
        // Complexity 3 with 7 others gives 3 * 7 / 10 = 2, the two nearest. Complexity 0 still
        // leaves one.
        end = std::max(1, _complexity * count / DIFFICULTY_SCALE);
    } else {
        // Complexity 15 with 8 others skips the nearest 4. At 20 nothing would be left, so the
        // last two are used.
        begin = (_complexity - DIFFICULTY_SCALE) * count / DIFFICULTY_SCALE;
        if (begin == count) {
            begin = std::max(0, count - 2);
        }
    }
    if (end - begin < count) {
        std::ranges::sort(candidates, {}, [&](const TileModel* candidate) { return distance(*first, *candidate); });
    }
    return {first, candidates[begin + _random.index(end - begin)]};
}
