#pragma once

#include "Bitmap.h"

#include <initializer_list>
#include <string>

typedef struct _cairo_font_face cairo_font_face_t;
typedef struct hb_font_t hb_font_t;
typedef struct FT_FaceRec_* FT_Face;
typedef struct FT_LibraryRec_* FT_Library;

// A typeface at one size, which is told in pixels by the height of its capitals.
class Typeface {
public:
    Typeface(const std::string& path, double capitalHeight);
    ~Typeface();
    Typeface(const Typeface&) = delete;

    bool has(char32_t character) const;
    // How far the pen moves over the text.
    double width(std::initializer_list<char32_t> text) const;
    // The character in white, its pen at (x, y), on a dark border when that has a width.
    Bitmap draw(char32_t character, int width, int height, double x, double y, double border) const;

private:
    FT_Library _library = nullptr;
    FT_Face _face = nullptr;
    double _emSize = 0;
    cairo_font_face_t* _drawn = nullptr;
    hb_font_t* _measured = nullptr;
};
