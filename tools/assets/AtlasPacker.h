#pragma once

#include "Bitmap.h"

#include <string>
#include <vector>

// Lays pictures side by side on one page and writes it with the list of their places.
class AtlasPacker {
public:
    // The size counts in pixels too, but may end with half a pixel, where a picture ends within its last one.
    void add(const std::string& name, Bitmap picture, double width, double height);
    void add(const std::string& name, Bitmap picture);

    // Gives each picture its place on the page.
    Bitmap pack();
    Box place(const std::string& name) const;

    // Packs, and writes the page with the list of places, which tells how dense the pictures are unless it is 0.
    void save(const std::string& pagePath, const std::string& listPath, double pixelsPerUnit = 0);

private:
    struct Entry {
        std::string name;
        Bitmap picture;
        double width, height;
        int x = 0, y = 0;
    };

    bool arrange(int pageWidth);

    std::vector<Entry> _entries;
    int _pageHeight = 0;
};
