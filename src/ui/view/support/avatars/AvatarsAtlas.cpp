/*
 * Fills square pages row by row and hands out a texture for each picture's part of its page.
 * clear() releases the pages themselves, so whoever shows such a texture has to let go of it
 * first.
 */
#include "view/support/avatars/AvatarsAtlas.h"

#include "display/Texture.h"

std::shared_ptr<Texture> AvatarsAtlas::add(const Bitmap& picture) {
    constexpr int PAGE_SIZE = 1024;
    constexpr int GAP = 2; // so that no neighbour shows at the edge
    const int cellWithGap = _cellSize + GAP;
    // A cell of 98 pixels takes 100 with its gap, which gives 10 columns and 100 pictures a page.
    // The cell after 13 others then lies at x = 300, y = 100.
    const int columns = PAGE_SIZE / cellWithGap;
    if (_pages.empty() || _usedCells == columns * columns) {
        _pages.push_back(std::make_shared<Texture>(PAGE_SIZE, PAGE_SIZE, _scaleFactor));
        _usedCells = 0;
    }
    const int x = _usedCells % columns * cellWithGap;
    const int y = _usedCells / columns * cellWithGap;
    ++_usedCells;
    Texture& page = *_pages.back();
    page.write(x, y, picture);
    // The page is written in pixels, but the rectangle is in units, hence the division.
    return std::make_shared<Texture>(
        page, Rectangle{x / _scaleFactor, y / _scaleFactor, _cellSize / _scaleFactor, _cellSize / _scaleFactor});
}

void AvatarsAtlas::clear() {
    for (const auto& page : _pages) {
        page->release();
    }
    // _usedCells may keep its old value, since add() sets it to 0 when it finds no page.
    _pages.clear();
}
