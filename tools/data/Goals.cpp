/*
 * Turns the goal in a level's row into the JSON objective of one board: gold tiles, covered
 * pictures or simply all tiles. placeGoal() chooses the branch. Gold tiles come from filtering and
 * sorting the board's tiles, while Pictures tries shapes at many positions, keeps those that the
 * bottom layer covers in the right way, and adds what it finds in mirrored pairs. Both measure
 * cover as overlapping areas, and both rank by a tuple, whose first differing member decides. Too
 * few places for the wanted amount end in an exception.
 */
#include "Goals.h"

#include "LevelTable.h"
#include "display/Rectangle.h"
#include "model/game/layout/LayoutModel.h"
#include "model/game/layout/TileViewConfig.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <tuple>

using Json = nlohmann::ordered_json;

namespace {

Rectangle bounds(const TileModel& tile) {
    return {double(tile.posx()), double(tile.posy()), TileViewConfig::TILE_WIDTH_IN_UNITS,
        TileViewConfig::TILE_HEIGHT_IN_UNITS};
}

double area(const Rectangle& rectangle) { return rectangle.width * rectangle.height; }

Tiles tilesOfLayer(const LayoutModel& board, int layer) {
    Tiles tiles;
    std::ranges::copy_if(
        board.tiles(), std::back_inserter(tiles), [&](const TileModel* tile) { return tile->layer() == layer; });
    return tiles;
}

// The overlaps are added up, so the sum is the covered area only while the tiles of the layer
// don't overlap each other. An empty layer gives 0, and then isHidden() is false for a place that
// has an area.
double hiddenArea(const Rectangle& place, const Tiles& layer) {
    double hidden = 0;
    for (const TileModel* tile : layer) {
        hidden += area(place.intersection(bounds(*tile)));
    }
    return hidden;
}

// Whether the tiles of one layer leave nothing of it to see.
bool isHidden(const Rectangle& place, const Tiles& layer) { return hiddenArea(place, layer) == area(place); }

Point middleOf(const LayoutModel& board) {
    Rectangle all;
    for (const TileModel* tile : tilesOfLayer(board, 0)) {
        all = all.united(bounds(*tile));
    }
    return {all.x + all.width / 2, all.y + all.height / 2};
}

// The lowest that are blocked, but not hidden: the player sees where to dig.
Json goldTiles(const LevelRow& level, const LayoutModel& board) {
    const Point middle = middleOf(board);
    const auto preference = [&](const TileModel* tile) {
        const auto tilesAbove = static_cast<int>(board.getTileConnections(*tile).tilesCoveringThisTile.size());
        const Rectangle place = bounds(*tile);
        const double fromMiddle =
            std::hypot(place.x + place.width / 2 - middle.x, place.y + place.height / 2 - middle.y);
        // The lowest layer comes first either way. A deep goal then takes the tiles with the most
        // others on them and, among equals, those nearest the middle; the minus signs turn the
        // ascending sort round. Otherwise the tiles with the fewest on them come first, and among
        // equals those furthest from the middle.
        return level.deep ? std::tuple(tile->layer(), -tilesAbove, fromMiddle)
                          : std::tuple(tile->layer(), tilesAbove, -fromMiddle);
    };
    Tiles tiles = board.tiles();
    // Only the layer directly above decides whether a tile is out of sight.
    std::erase_if(tiles, [&](const TileModel* tile) {
        return tile->solvable() || isHidden(bounds(*tile), tilesOfLayer(board, tile->layer() + 1));
    });
    // Stable, so that tiles with equal preference keep the board's order.
    std::ranges::stable_sort(tiles, {}, preference);
    if (static_cast<int>(tiles.size()) < level.goalAmount) {
        throw std::runtime_error(level.where + ": too few tiles are blocked to make so many gold");
    }
    Json gold = Json::array();
    for (int i = 0; i < level.goalAmount; ++i) {
        gold.push_back({{"id", tiles[i]->id()}});
    }
    return gold;
}

class Pictures {
public:
    Pictures(const LevelRow& level, const LayoutModel& board)
        : _level(level), _board(board), _bottom(tilesOfLayer(board, 0)), _middle(middleOf(board).x) {}

    // They lie to the left and the right. One is left over when their number is odd: in the middle, if it can.
    Json place() {
        // With a goal of 3, the first round adds a picture and its mirror image. Then 2 == 3 - 1,
        // and the last one is sought as a single picture.
        while (static_cast<int>(_pictures.size()) < _level.goalAmount) {
            const bool single = static_cast<int>(_pictures.size()) == _level.goalAmount - 1;
            _pictures.push_back(findPlace(single));
            if (!single) {
                _pictures.push_back(mirrored(_pictures.back()));
            }
        }
        Json images = Json::array();
        for (const Rectangle& picture : _pictures) {
            images.push_back({{"x", static_cast<int>(picture.x)}, {"y", static_cast<int>(picture.y)},
                {"width", static_cast<int>(picture.width)}, {"height", static_cast<int>(picture.height)}});
        }
        // The outer braces make an array with one entry; goal() in Levels.cpp reads the images
        // from its [0].
        return {{{"layer", 0}, {"images", images}}};
    }

private:
    struct Candidate {
        Rectangle place;
        int turn; // of its shape: levels begin with different ones
    };

    Rectangle findPlace(bool single) const {
        const std::vector<Candidate> candidates = findCandidates(single);
        if (candidates.empty()) {
            throw std::runtime_error(_level.where + ": there is no room for so many pictures");
        }
        const auto preference = [&](const Candidate& candidate) {
            // false sorts before true, so a single picture goes to the middle if a candidate lies
            // there. One unit of difference is allowed, because not every width can be centred:
            // with the middle at 12, a width of 7 at x = 8 has its mirror image at 24 - 15 = 9.
            const bool aside = single && std::abs(mirrored(candidate.place).x - candidate.place.x) > 1;
            const int tiles = tilesOn(candidate.place);
            return _level.deep ? std::tuple(aside, -tiles, 0) : std::tuple(aside, candidate.turn, tiles);
        };
        return std::ranges::min_element(candidates, {}, preference)->place;
    }

    std::vector<Candidate> findCandidates(bool single) const {
        constexpr std::pair<int, int> SHAPES[] = {{8, 8}, {12, 8}, {7, 11}}; // in the proportions of what is drawn
        std::vector<Candidate> candidates;
        for (int turn = 0; turn < 3; ++turn) {
            // Level 1 begins with 12 x 8, then tries 7 x 11 and 8 x 8.
            const auto& [width, height] = SHAPES[(_level.number + turn) % 3];
            for (int y = -EDGE; y <= _bottom.back()->posy(); ++y) {
                // The limit keeps the mirror image at an x of 0 or more, as that begins at 2 *
                // _middle - (x + width).
                for (int x = 0; x + width <= 2 * _middle; ++x) {
                    const Rectangle place{double(x), double(y), double(width), double(height)};
                    const Rectangle other = mirrored(place);
                    if (fits(place) && (single || (fits(other) && areApart(place, other)))) {
                        candidates.push_back({place, turn});
                    }
                }
            }
        }
        return candidates;
    }

    Rectangle mirrored(const Rectangle& place) const {
        return {2 * _middle - place.right(), place.y, place.width, place.height};
    }

    // The comparisons are strict, so pictures that touch are not apart: there has to be a gap.
    static bool areApart(const Rectangle& a, const Rectangle& b) {
        return a.x > b.right() || b.x > a.right() || a.y > b.bottom() || b.y > a.bottom();
    }

    // Tiles hide all but an edge of it, which shows the player where to dig.
    bool fits(const Rectangle& place) const {
        const auto& [x, y, width, height] = place;
        // Each part leaves out one strip of 2 units: at the top, the bottom, the left or the
        // right. In a place of 8 x 8 such a part has 48 of the 64 units. It must be covered
        // completely, and the whole place must have exactly 48 covered, so the strip itself is
        // bare.
        const Rectangle hidden[] = {{x, y + EDGE, width, height - EDGE}, {x, y, width, height - EDGE},
            {x + EDGE, y, width - EDGE, height}, {x, y, width - EDGE, height}};
        const auto standsOutOf = [&](const Rectangle& part) {
            return isHidden(part, _bottom) && hiddenArea(place, _bottom) == area(part);
        };
        return std::ranges::any_of(hidden, standsOutOf) &&
               std::ranges::all_of(_pictures, [&](const Rectangle& picture) { return areApart(place, picture); });
    }

    int tilesOn(const Rectangle& place) const {
        return static_cast<int>(std::ranges::count_if(
            _board.tiles(), [&](const TileModel* tile) { return area(place.intersection(bounds(*tile))) > 0; }));
    }

    static constexpr int EDGE = 2;

    const LevelRow& _level;
    const LayoutModel& _board;
    Tiles _bottom;
    double _middle;
    std::vector<Rectangle> _pictures;
};

} // namespace

Json placeGoal(const LevelRow& level, const LayoutModel& board) {
    switch (level.goal) {
    case LevelRow::GOLD:
        return {{"type", "ALL_GOAL_TILES"}, {"goalTiles", goldTiles(level, board)}};
    case LevelRow::PICTURES:
        return {{"type", "UNCOVER_IMAGES"}, {"uncoverimages", Pictures(level, board).place()}};
    default:
        return {{"type", "ALL_TILES"}};
    }
}
