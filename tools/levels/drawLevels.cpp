#include "Commands.h"

#include "display/Bitmap.h"
#include "display/Image.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/TextField.h"
#include "display/Texture.h"
#include "display/TextureAtlas.h"
#include "model/game/level/goals/UncoverImagesGoal.h"
#include "model/game/level/tile/TileViewConfig.h"
#include "model/levels/LevelId.h"
#include "player/PackagedLevels.h"
#include "runtime/Files.h"
#include "util/puzzles/PuzzleParser.h"
#include "util/sprintf.h"

#include <cstdio>

namespace {

constexpr int COLUMNS = 6;
constexpr int CELL_WIDTH = 260;
constexpr int CELL_HEIGHT = 400;
constexpr double SCALE = 0.22; // of a tile's picture

class Sheet : public Container {
public:
    explicit Sheet(const TextureAtlas& tiles) : _tiles(tiles) {}

    void addLevel(int number, const PuzzleModel& puzzle) {
        for (const auto& board : puzzle.layouts()) {
            const auto cell = create<Container>();
            cell->setX(_count % COLUMNS * CELL_WIDTH);
            cell->setY(_count / COLUMNS * CELL_HEIGHT);
            ++_count;
            addChild(cell);
            addTitle(*cell, std::to_string(number));
            addBoard(*cell, *board);
        }
    }

    int rows() const { return (_count + COLUMNS - 1) / COLUMNS; }

private:
    static void addTitle(Container& cell, const std::string& text) {
        const auto title = create<TextField>(CELL_WIDTH, 24, text);
        title->setSystemFont(18, true);
        title->setColor(0xFFFFFF);
        cell.addChild(title);
    }

    void addBoard(Container& cell, const LayoutModel& board) {
        const auto view = create<Container>();
        Tiles tiles = board.tiles();
        std::ranges::stable_sort(
            tiles, {}, [](const TileModel* tile) { return std::pair(tile->layer(), tile->posx() + tile->posy()); });
        for (const TileModel* tile : tiles) {
            addTile(*view, *tile, tiles.back()->layer());
        }
        if (const auto* goal = dynamic_cast<const UncoverImagesGoal*>(&board.goal())) {
            for (const auto& picture : goal->getImages()) {
                addPicture(*view, *picture);
            }
        }
        view->setScale(SCALE);
        const Rectangle bounds = view->boundsIn(*view);
        view->setX(CELL_WIDTH / 2 - (bounds.x + bounds.width / 2) * SCALE);
        view->setY(24 + (CELL_HEIGHT - 24) / 2 - (bounds.y + bounds.height / 2) * SCALE);
        cell.addChild(view);
    }

    void addTile(Container& view, const TileModel& tile, int highestLayer) {
        constexpr std::uint32_t SHADES[] = {0xFFFFFF, 0xF5ECE6, 0xEBDDD5, 0xE0CFC6, 0xD5C1B8};
        const auto image = create<Image>(_tiles.texture(tile.goal() ? "goal_a1" : tile.tilePattern()));
        image->setX(tile.posx() * TileViewConfig::TILE_UNIT_WIDTH + tile.layer() * TileViewConfig::LAYER_X_OFFSET);
        image->setY(tile.posy() * TileViewConfig::TILE_UNIT_HEIGHT + tile.layer() * TileViewConfig::LAYER_Y_OFFSET);
        image->setColor(SHADES[std::min(highestLayer - tile.layer(), 4)]);
        view.addChild(image);
    }

    // As a glow through the tiles.
    void addPicture(Container& view, const UncoverImageModel& picture) {
        const auto glow = create<Quad>(picture.width * TileViewConfig::TILE_UNIT_WIDTH,
            picture.height * TileViewConfig::TILE_UNIT_HEIGHT, 0x2070FF);
        glow->setX(picture.startX * TileViewConfig::TILE_UNIT_WIDTH);
        glow->setY(picture.startY * TileViewConfig::TILE_UNIT_HEIGHT);
        glow->setAlpha(0.45);
        view.addChild(glow);
    }

    const TextureAtlas& _tiles;
    int _count = 0;
};

TextureAtlas loadTiles(const std::string& assetsFolder) {
    const std::string path = assetsFolder + "/game/textures/768/game_tiles";
    const auto picture = Bitmap::decode(Files().read(path + ".png").bytes);
    if (!picture) {
        throw Error(path + ".png is missing or broken");
    }
    return {std::make_shared<Texture>(*picture, 0.5), Files().read(path + ".xml").bytes};
}

} // namespace

void drawLevels(const PackagedLevels& package, const std::string& folder) {
    auto& screen = single<Screen>();
    screen.open("Levels", COLUMNS * CELL_WIDTH, CELL_HEIGHT);
    screen.stage().setColor(0x2C5F55);
    const TextureAtlas tiles = loadTiles(package.folder());
    const auto& levels = package.levels();
    for (std::size_t i = 0; i < levels.size();) {
        const int area = levels[i].id->areaIndex();
        const auto sheet = create<Sheet>(tiles);
        for (; i < levels.size() && levels[i].id->areaIndex() == area; ++i) {
            const int number = levels[i].id->levelGlobalIndex() + 1;
            SeededRandom random(number);
            sheet->addLevel(
                number, *PuzzleParser::parseLevel("level", package.puzzle(levels[i]), package.config(), {random}));
        }
        screen.open("Levels", COLUMNS * CELL_WIDTH, sheet->rows() * CELL_HEIGHT);
        sheet->setScale(screen.stage().width() / screen.width());
        screen.stage().addChild(sheet);
        const std::string path = util::sprintf("%s/area%02d.png", folder, area + 1);
        screen.picture().savePng(path);
        std::puts(path.c_str());
        sheet->removeFromParent(true);
    }
}
