/*
 * Shrinks pictures by a whole factor and collects them, titles on top, on sheets that are saved as
 * numbered PNG files. The first picture of each sheet fixes the factor, the title's height and the
 * number of rows. A full sheet is saved by add() itself; the caller has to call save() once at the
 * end for a partly filled one.
 */
#include "ContactSheets.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int SHEET_WIDTH = 1960;
constexpr int SHEET_HEIGHT = 1440;
constexpr int SHORT_SIDE = 384; // of a small picture, at most
constexpr int GAP = 8;
constexpr double TITLE_SHARE = 0.06; // of a picture's shorter side

} // namespace

ContactSheets::ContactSheets(std::filesystem::path folder, int columns)
    : _folder(std::move(folder)), _columns(columns) {
    std::filesystem::create_directories(_folder);
}

void ContactSheets::add(const Bitmap& picture, const Bitmap& title) {
    if (_count == 0) {
        begin(picture);
    }
    const int x = _count % _columns * (picture.width / _reduction + GAP);
    const int y = _count / _columns * ((picture.height + _titleHeight) / _reduction + GAP);
    draw(title, _titleHeight, x, y);
    draw(picture, picture.height, x, y + _titleHeight / _reduction);
    if (++_count == _columns * _rows) {
        save();
    }
}

void ContactSheets::save() {
    // Resetting the count makes a second call do nothing and lets the next add() begin a fresh
    // sheet.
    if (std::exchange(_count, 0) > 0) {
        _sheet.savePng(_folder / (std::to_string(++_sheets) + ".png"));
    }
}

void ContactSheets::begin(const Bitmap& picture) {
    const int shortSide = std::min(picture.width, picture.height);
    // Rounds up, so the short side never exceeds the limit: 1536 gives 4, and 1537 gives 5.
    _reduction = (shortSide + SHORT_SIDE - 1) / SHORT_SIDE;
    _titleHeight = static_cast<int>(TITLE_SHARE * shortSide);
    const int width = picture.width / _reduction + GAP;
    const int height = (picture.height + _titleHeight) / _reduction + GAP;
    // A picture of 1080 by 1920 is reduced by 3 and takes 368 by 669 with its gaps: 5 columns and
    // 2 rows. The columns found here stay for later sheets.
    if (_columns == 0) {
        _columns = std::max(1, SHEET_WIDTH / width);
    }
    _rows = std::max(1, SHEET_HEIGHT / height);
    _sheet = Bitmap(_columns * width, _rows * height);
    // draw() writes only the three colour parts, so the sheet is made opaque here.
    for (std::size_t alpha = 3; alpha < _sheet.pixels.size(); alpha += 4) {
        _sheet.pixels[alpha] = 255;
    }
}

void ContactSheets::draw(const Bitmap& picture, int rows, int left, int top) {
    for (int y = 0; y < rows / _reduction; ++y) {
        for (int x = 0; x < picture.width / _reduction; ++x) {
            for (int part = 0; part < 3; ++part) {
                int sum = 0;
                for (int i = 0; i < _reduction * _reduction; ++i) {
                    // Walks through a square block row by row: with a reduction of 3, i = 5 is the
                    // third pixel of the second row. The block's average becomes one pixel.
                    const std::size_t row = y * _reduction + i / _reduction;
                    sum += picture.pixels[(row * picture.width + x * _reduction + i % _reduction) * 4 + part];
                }
                _sheet.pixels[(std::size_t(top + y) * _sheet.width + left + x) * 4 + part] =
                    static_cast<std::uint8_t>(sum / (_reduction * _reduction));
            }
        }
    }
}
