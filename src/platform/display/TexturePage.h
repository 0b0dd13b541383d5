#pragma once

struct Bitmap;

// A picture in the graphics memory.
class TexturePage {
public:
    explicit TexturePage(const Bitmap& bitmap);
    ~TexturePage();
    TexturePage(const TexturePage&) = delete;
    TexturePage& operator=(const TexturePage&) = delete;

    int width() const { return _width; }
    int height() const { return _height; }

    void release();
    bool released() const { return _released; }

private:
    int _width;
    int _height;
    bool _released = false;
};
