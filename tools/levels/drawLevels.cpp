/*
 * Draws the boards of all packaged levels and saves one PNG picture for each area. Neighbouring
 * levels of the same area are gathered on a Sheet, a grid whose cells hold a level's number and a
 * shrunken BoardView. The window is then opened at the sheet's size and its picture is saved. The
 * game's textures have to be loaded before the first board is built, and the levels have to lie
 * grouped by area, because an area that came up twice would write to the same file again.
 */
#include "Commands.h"

#include "assets/Assets.h"
#include "display/Bitmap.h"
#include "display/Quad.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/TextField.h"
#include "model/game/goals/UncoverImagesGoal.h"
#include "model/game/layout/TileViewConfig.h"
#include "model/levels/LevelId.h"
#include "player/PackagedLevels.h"
#include "runtime/Files.h"
#include "util/puzzles/PuzzleParser.h"
#include "util/sprintf.h"
#include "view/game/TileView.h"

#include <algorithm>
#include <cstdio>

namespace {

constexpr int COLUMNS = 6;
constexpr int CELL_WIDTH = 260;
constexpr int CELL_HEIGHT = 400;
constexpr int TITLE_HEIGHT = 24;

void loadPictures(const std::string& assetsFolder) {
    // The package lies in the assets folder itself, while the install folder is the one above it.
    single<Files>().setInstallFolder(assetsFolder + "/..");
    single<AssetsSettings>() = {.texturesSize = 768, .texturesScaleFactor = 0.5};
    Assets::game().load();
    // load only begins the work; the turns of the event loop bring it to its end.
    while (!Assets::game().isLoadingComplete()) {
        single<EventLoop>().turn();
    }
}

class BoardView : public Container {
public:
    explicit BoardView(const LayoutModel& board) {
        std::vector<std::shared_ptr<TileView>> views;
        for (TileModel* tile : board.tiles()) {
            views.push_back(create<TileView>(*tile));
        }
        // Children added later are drawn above earlier ones, so the sort settles which tile covers
        // which. Being stable, it keeps the board's order where keys are equal.
        std::ranges::stable_sort(views, {}, [](const auto& view) { return view->sortKey(); });
        for (const auto& view : views) {
            // Takes the last view's layer as the highest: with that at 4, a tile in layer 1 has 3
            // above it. A board without tiles never gets here, so back() always has a view.
            view->setLayersAbove(views.back()->tileModel().layer() - view->tileModel().layer());
            addChild(view);
        }
        // Null for boards with another kind of goal, which get no glow. The glow is added after
        // the tiles and so lies over them.
        if (const auto* goal = dynamic_cast<const UncoverImagesGoal*>(&board.goal())) {
            for (const auto& image : goal->getImages()) {
                addGlow(*image);
            }
        }
    }

private:
    // Lets the place of a picture shine through the tiles.
    void addGlow(const UncoverImageModel& image) {
        constexpr int WIDTH = TileViewConfig::TILE_UNIT_WIDTH;
        constexpr int HEIGHT = TileViewConfig::TILE_UNIT_HEIGHT;
        const auto glow = create<Quad>(image.width * WIDTH, image.height * HEIGHT, 0x2070FF);
        glow->setPosition(image.startX * WIDTH, image.startY * HEIGHT);
        glow->setAlpha(0.45);
        addChild(glow);
    }
};

// All boards of an area, side by side.
class Sheet : public Container {
public:
    // Gives each board of the level a cell of its own, so a level with two boards has its number
    // on both.
    void addLevel(int number, std::shared_ptr<PuzzleModel> puzzle) {
        for (const auto& board : puzzle->layouts()) {
            // With 8 boards already placed, the next goes to column 2 of row 1: left = 520 and top
            // = 400.
            const int left = _count % COLUMNS * CELL_WIDTH;
            const int top = _count / COLUMNS * CELL_HEIGHT;
            ++_count;
            addTitle(left, top, std::to_string(number));
            // The middle of the room below the title: (24 + 400) / 2 = 212 below the cell's top.
            addBoard(left + CELL_WIDTH / 2, top + (TITLE_HEIGHT + CELL_HEIGHT) / 2, *board);
        }
        _puzzles.push_back(std::move(puzzle));
    }

    // Rounds up to whole rows: 7 boards give 12 / 6 = 2 rows, which are 800 high.
    int pictureHeight() const { return (_count + COLUMNS - 1) / COLUMNS * CELL_HEIGHT; }

private:
    void addTitle(int left, int top, const std::string& text) {
        const auto title = create<TextField>(CELL_WIDTH, TITLE_HEIGHT, text);
        title->setSystemFont(18, true);
        title->setColor(0xFFFFFF);
        title->setPosition(left, top);
        addChild(title);
    }

    void addBoard(int middleX, int middleY, const LayoutModel& board) {
        constexpr double SCALE = 0.22;
        const auto view = create<BoardView>(board);
        view->setScale(SCALE);
        // Measured in the view's own coordinates, before scaling, hence the factor below. Bounds
        // from -10 with a width of 1000 have their centre at 490, or 107.8 when scaled, which is
        // taken off middleX.
        const Rectangle bounds = view->boundsIn(*view);
        view->setPosition(
            middleX - (bounds.x + bounds.width / 2) * SCALE, middleY - (bounds.y + bounds.height / 2) * SCALE);
        addChild(view);
    }

    std::vector<std::shared_ptr<PuzzleModel>> _puzzles; // which the views refer to
    int _count = 0;
};

} // namespace

void drawLevels(const PackagedLevels& package, const std::string& folder) {
    auto& screen = single<Screen>();
    screen.open("Levels", COLUMNS * CELL_WIDTH, CELL_HEIGHT);
    screen.stage().setColor(0x2C5F55);
    loadPictures(package.folder());
    const auto& levels = package.levels();
    // Has no step of its own: the inner loop moves i on and takes at least the level that named
    // the area.
    for (std::size_t i = 0; i < levels.size();) {
        const int area = levels[i].id->areaIndex();
        const auto sheet = create<Sheet>();
        for (; i < levels.size() && levels[i].id->areaIndex() == area; ++i) {
            const int number = levels[i].id->levelGlobalIndex() + 1;
            // Seeded with the level's number, so that a level starts from the same random state in
            // every run.
            SeededRandom random(number);
            sheet->addLevel(
                number, PuzzleParser::parseLevel("level", package.puzzle(levels[i]), package.config(), {random}));
        }
        screen.open("Levels", COLUMNS * CELL_WIDTH, sheet->pictureHeight());
        sheet->setScale(screen.stage().width() / screen.width());
        screen.stage().addChild(sheet);
        const std::string path = util::sprintf("%s/area%02d.png", folder, area + 1);
        screen.picture().savePng(path);
        std::puts(path.c_str());
        // Without this the next area would be drawn on top of this one.
        sheet->removeFromParent();
    }
}
