#include "Goals.h"

#include "LevelTable.h"
#include "display/Rectangle.h"
#include "model/game/layout/LayoutModel.h"
#include "model/game/layout/TileViewConfig.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>
#include <optional>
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

// Whether the tiles of one layer leave nothing of it to see.
bool isHidden(const Rectangle& place, const Tiles& layer) {
    double hidden = 0;
    for (const TileModel* tile : layer) {
        hidden += area(place.intersection(bounds(*tile)));
    }
    return hidden == area(place);
}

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
        return level.deep ? std::tuple(tile->layer(), -tilesAbove, fromMiddle)
                          : std::tuple(tile->layer(), tilesAbove, -fromMiddle);
    };
    Tiles tiles = board.tiles();
    std::erase_if(tiles, [&](const TileModel* tile) {
        return tile->solvable() || isHidden(bounds(*tile), tilesOfLayer(board, tile->layer() + 1));
    });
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

    // One in the middle when their number is odd, the others to the left and the right.
    Json place() {
        while (static_cast<int>(_pictures.size()) < _level.goalAmount) {
            placeNext(static_cast<int>(_pictures.size()) == _level.goalAmount - 1);
        }
        Json images = Json::array();
        for (const Rectangle& picture : _pictures) {
            images.push_back({{"x", static_cast<int>(picture.x)}, {"y", static_cast<int>(picture.y)},
                {"width", static_cast<int>(picture.width)}, {"height", static_cast<int>(picture.height)}});
        }
        return {{{"layer", 0}, {"images", images}}};
    }

private:
    void placeNext(bool inMiddle) {
        // In the proportions of what is drawn.
        constexpr std::pair<int, int> SHAPES[] = {{8, 6}, {12, 6}, {7, 9}};
        for (int i = 0; i < 3; ++i) {
            const auto& [width, height] = SHAPES[(_level.number + i) % 3];
            if (const auto place = findPlace(width, height, inMiddle)) {
                _pictures.push_back(*place);
                if (!inMiddle) {
                    _pictures.push_back(mirrored(*place));
                }
                return;
            }
        }
        throw std::runtime_error(_level.where + ": there is no room for so many pictures");
    }

    std::optional<Rectangle> findPlace(double width, double height, bool inMiddle) const {
        std::optional<Rectangle> best;
        for (double y = 0; y <= _bottom.back()->posy(); ++y) {
            for (double x = 0; x + width / 2 <= _middle; ++x) {
                const Rectangle place{x, y, width, height};
                const Rectangle other = mirrored(place);
                const bool wanted = inMiddle ? other.x - x <= 1 : areApart(place, other);
                if (wanted && fits(place) && fits(other) && (!best || isBetter(place, *best))) {
                    best = place;
                }
            }
        }
        return best;
    }

    Rectangle mirrored(const Rectangle& place) const {
        return {2 * _middle - place.right(), place.y, place.width, place.height};
    }

    static bool areApart(const Rectangle& a, const Rectangle& b) {
        return a.x > b.right() || b.x > a.right() || a.y > b.bottom() || b.y > a.bottom();
    }

    bool fits(const Rectangle& place) const {
        return isHidden(place, _bottom) &&
               std::ranges::all_of(_pictures, [&](const Rectangle& picture) { return areApart(place, picture); });
    }

    bool isBetter(const Rectangle& a, const Rectangle& b) const {
        return _level.deep ? tilesOn(a) > tilesOn(b) : tilesOn(a) < tilesOn(b);
    }

    std::ptrdiff_t tilesOn(const Rectangle& place) const {
        return std::ranges::count_if(
            _board.tiles(), [&](const TileModel* tile) { return area(place.intersection(bounds(*tile))) > 0; });
    }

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
