#pragma once

#include "display/Bitmap.h"

#include <filesystem>

// Puts small pictures side by side, as many as can be looked at at once: "1.png", "2.png" and so on in a folder. All
// are of one size.
class ContactSheets {
public:
    // In rows of so many, or as many as fit.
    explicit ContactSheets(std::filesystem::path folder, int columns = 0);

    // With a title, of which the uppermost part is shown above it.
    void add(const Bitmap& picture, const Bitmap& title);
    // The last sheet, which may not be full.
    void save();

private:
    void begin(const Bitmap& picture);
    // Makes so many rows smaller.
    void draw(const Bitmap& picture, int rows, int x, int y);

    std::filesystem::path _folder;
    int _columns;
    int _rows = 0;
    int _reduction = 1; // so many pixels of a picture become one
    int _titleHeight = 0; // in pixels of a picture
    int _count = 0; // on this sheet
    int _sheets = 0;
    Bitmap _sheet;
};
