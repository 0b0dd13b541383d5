#pragma once

struct Bitmap;

// A picture in the graphics memory. While there is no window it has a size only.
class TexturePage {
public:
    explicit TexturePage(const Bitmap& bitmap);
    ~TexturePage() { release(); }
    TexturePage(const TexturePage&) = delete;
    TexturePage& operator=(const TexturePage&) = delete;

    int width() const { return _width; }
    int height() const { return _height; }

    void write(int x, int y, const Bitmap& bitmap);
    void release();
    bool released() const { return _name == 0; }

    // The next quads show it, smoothed between its pixels or not.
    void bind(bool smooth) const;

private:
    int _width;
    int _height;
    unsigned _name = 0;
    mutable bool _smooth = true;
};
