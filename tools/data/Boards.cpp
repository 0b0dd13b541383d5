/*
 * Reads drawn silhouettes and builds boards on them by deriving each layer from the one right
 * below. Places are in units, with WIDTH by HEIGHT of them to a tile. Tiles stand layer by layer
 * and, within a layer, row by row downwards; the pyramid and the choice of the spare tile both
 * rely on this order. stackLayers numbers the layers, makes the count even and moves the board to
 * the left edge.
 */
#include "Boards.h"

#include "assets/Files.h"
#include "model/game/layout/TileViewConfig.h"

#include <algorithm>
#include <cstdlib>
#include <set>
#include <sstream>
#include <stdexcept>

namespace {

constexpr int WIDTH = TileViewConfig::TILE_WIDTH_IN_UNITS;
constexpr int HEIGHT = TileViewConfig::TILE_HEIGHT_IN_UNITS;

// A character is half a tile wide, so [] at column 3 starts one and a half tiles in. The row goes
// right below the last tile, so one of blanks alone takes no height.
void addDrawnRow(Board& silhouette, const std::string& row, const std::string& where) {
    const int y = silhouette.empty() ? 0 : silhouette.back().posy + HEIGHT;
    for (std::size_t i = 0; (i = row.find_first_not_of(' ', i)) != std::string::npos; i += 2) {
        if (row.compare(i, 2, "[]") != 0) {
            throw std::runtime_error(where + ": a row is made of [] and blanks");
        }
        silhouette.push_back({static_cast<int>(i) * WIDTH / 2, y, 0});
    }
}

Board layerOnRows(const Board& below, bool withEnds) {
    Board tiles;
    for (const TilePositionVO& tile : below) {
        const auto hasTile = [&](int columns) {
            const TilePositionVO place{tile.posx + columns * WIDTH, tile.posy, tile.layer};
            return std::ranges::find(below, place) != below.end();
        };
        // The new tile lies half on this one and half on its right neighbour. Four tiles in a row
        // carry three with the ends, but only one without: the pair in the middle.
        if (hasTile(1) && (withEnds || (hasTile(-1) && hasTile(2)))) {
            tiles.push_back({tile.posx + WIDTH / 2, tile.posy, tile.layer});
        }
    }
    return tiles;
}

// Lies between the rows of the layer below it.
class PyramidLayer {
public:
    // Needs a layer that isn't empty and whose rows go downwards, since the first and last tiles
    // give the range.
    explicit PyramidLayer(const Board& below) {
        for (const TilePositionVO& tile : below) {
            for (int i = 0; i < WIDTH * HEIGHT; ++i) {
                _covered.insert({tile.posx + i % WIDTH, tile.posy + i / WIDTH});
            }
        }
        // Rows lie half a tile lower than those below, so three rows carry two, and a single row
        // carries none.
        for (int y = below.front().posy + HEIGHT / 2; y <= below.back().posy; y += HEIGHT) {
            addRow(y);
        }
    }

    const Board& tiles() const { return _tiles; }

private:
    void addRow(int y) {
        int begin = 0;
        // Goes one column past the last covered one, where nothing carries, so that the last run
        // is closed too.
        for (int x = 0; x <= _covered.rbegin()->first + 1; ++x) {
            if (!carries(x, y)) {
                // One unit stays bare at both ends of a run, so a run just as wide as a tile gets
                // none.
                addTiles(begin + 1, x - 1, y);
                begin = x + 1;
            }
        }
    }

    // Whether a tile in this row would have something under it here.
    bool carries(int x, int y) const {
        // The full height must be covered, so a gap in either of the two rows below ends the run.
        for (int i = 0; i < HEIGHT; ++i) {
            if (!_covered.contains({x, y + i})) {
                return false;
            }
        }
        return true;
    }

    // As many as fit, in the middle.
    void addTiles(int begin, int end, int y) {
        // With tiles 10 wide, a run from 0 to 30 arrives as 1 to 29: two tiles fit in 28, and half
        // of the 8 left over puts them at 5 and 15.
        const int length = std::max(0, end - begin);
        const int first = begin + length % WIDTH / 2;
        for (int i = 0; i < length / WIDTH; ++i) {
            _tiles.push_back({first + i * WIDTH, y, 0});
        }
    }

    std::set<std::pair<int, int>> _covered; // columns and rows of units
    Board _tiles;
};

Board nextLayer(const Board& below, Stacking stacking) {
    switch (stacking) {
    case Stacking::STEPS:
        return layerOnRows(below, false);
    case Stacking::WALLS:
        return layerOnRows(below, true);
    case Stacking::PYRAMID:
        return PyramidLayer(below).tiles();
    }
    return {};
}

bool liesOn(const TilePositionVO& tile, const TilePositionVO& below) {
    // Tiles whose edges merely touch don't overlap.
    return tile.layer == below.layer + 1 && std::abs(tile.posx - below.posx) < WIDTH &&
           std::abs(tile.posy - below.posy) < HEIGHT;
}

// The tile that is missed least: the highest and then the lowest in the middle column, of those that carry none.
Board::iterator spareTile(Board& board, int middle) {
    // Searching from the back meets the top layer first, and in it the lowest row. If no tile
    // fits, the last one of the board goes, which has no layer above it.
    const auto spare = std::find_if(board.rbegin(), board.rend(), [&](const TilePositionVO& tile) {
        return tile.posx + WIDTH / 2 == middle &&
               std::ranges::none_of(board, [&](const TilePositionVO& other) { return liesOn(other, tile); });
    });
    return spare == board.rend() ? board.end() - 1 : spare.base() - 1;
}

} // namespace

std::map<std::string, Board> readSilhouettes(const std::string& path) {
    std::map<std::string, Board> silhouettes;
    Board* silhouette = nullptr;
    std::istringstream file(files::read(path));
    int number = 0;
    for (std::string line; std::getline(file, line);) {
        const std::string where = path + ":" + std::to_string(++number);
        if (line.empty() || line[0] == '#') {
            continue;
        }
        if (line[0] >= 'a' && line[0] <= 'z') {
            // The pointer stays good while the map grows. A name whose entry already has tiles was
            // drawn before.
            silhouette = &silhouettes[line];
            if (!silhouette->empty()) {
                throw std::runtime_error(where + ": " + line + " is there twice");
            }
        } else if (silhouette) {
            addDrawnRow(*silhouette, line, where);
        } else {
            throw std::runtime_error(where + ": here should stand a name");
        }
    }
    return silhouettes;
}

Board stackLayers(const Board& silhouette, int layers, Stacking stacking) {
    // The silhouette must have a tile. With tiles 10 wide at 0, 10 and 20 the middle is 15, the
    // centre of the second one.
    const auto [left, right] = std::ranges::minmax(silhouette, {}, &TilePositionVO::posx);
    const int middle = (left.posx + right.posx + WIDTH) / 2;
    Board board = silhouette;
    Board top = silhouette;
    for (int layer = 1; layer < layers; ++layer) {
        top = nextLayer(top, stacking);
        if (top.empty()) {
            return {};
        }
        // Numbered before the next round, as layers are derived from tiles that carry the right
        // number.
        for (TilePositionVO& tile : top) {
            tile.layer = layer;
        }
        board.insert(board.end(), top.begin(), top.end());
    }
    if (board.size() % 2 == 1) {
        // Done before the shift below, because middle is counted from the silhouette's old place.
        board.erase(spareTile(board, middle));
    }
    for (TilePositionVO& tile : board) {
        tile.posx -= left.posx;
    }
    return board;
}
