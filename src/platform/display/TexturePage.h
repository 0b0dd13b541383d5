#pragma once

#include <cstdint>

struct Bitmap;

// A picture in the graphics memory. While there is no window it has a size only.
class TexturePage {
public:
    explicit TexturePage(const Bitmap& bitmap);
    // To be written.
    TexturePage(int width, int height);
    ~TexturePage() { release(); }
    TexturePage(const TexturePage&) = delete;
    TexturePage& operator=(const TexturePage&) = delete;

    int width() const { return _width; }
    int height() const { return _height; }

    void write(int x, int y, const Bitmap& bitmap);
    // Some of the rows of a picture that is as large as the page.
    void writeRows(const Bitmap& bitmap, int first, int count);
    void release();
    bool released() const { return _name == 0; }

    // Another one whenever a page was made, written or released.
    static std::uint64_t version() { return changes; }

    // The next quads show it, smoothed between its pixels or not.
    void bind(bool smooth) const;

private:
    static inline std::uint64_t changes = 0;

    int _width;
    int _height;
    unsigned _name = 0;
    mutable bool _smooth = true;
};
