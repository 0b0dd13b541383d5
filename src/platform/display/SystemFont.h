#pragma once

#include "display/BitmapFont.h"

struct Bitmap;
struct FT_FaceRec_;
struct FT_LibraryRec_;

// Draws each character when it is first needed. One that the typeface lacks becomes a box.
class SystemFont : public BitmapFont {
public:
    SystemFont(std::shared_ptr<FT_LibraryRec_> library, int pixels, bool bold);
    ~SystemFont() override;

    const Glyph* glyph(char32_t character) override;

private:
    Glyph draw(char32_t character);
    // Finds room for a character's picture.
    std::shared_ptr<Texture> place(const Bitmap& picture);

    std::shared_ptr<FT_LibraryRec_> _library;
    FT_FaceRec_* _face = nullptr;
    double _ascent = 0;
    std::shared_ptr<Texture> _page; // that is being filled, row after row
    int _x = 0;
    int _y = 0;
    int _rowHeight = 0;
};
