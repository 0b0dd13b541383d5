#pragma once

#include "display/Bitmap.h"
#include "display/Point.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct FT_FaceRec_;
struct FT_LibraryRec_;
struct hb_font_t;

// A font file: it puts letters together as their script wants it, and draws them at any size.
class Typeface {
public:
    // The bytes stay where they are. Throws an Error when they are no font.
    Typeface(std::shared_ptr<FT_LibraryRec_> library, std::string_view file);
    Typeface(std::shared_ptr<FT_LibraryRec_> library, const std::string& path, int index);
    ~Typeface();
    Typeface(const Typeface&) = delete;
    Typeface& operator=(const Typeface&) = delete;

    bool hasCharacter(char32_t character) const;

    // Measures are shares of the font's size.
    double ascent() const;
    double lineHeight() const;

    // From left to right, whichever way they are read.
    struct SetGlyph {
        unsigned index;
        Point offset; // up is negative
        double advance;
        double right; // of what is seen
    };
    std::vector<SetGlyph> set(std::u32string_view text, bool fromTheRight) const;

    struct DrawnGlyph {
        Bitmap picture; // white; empty for a blank
        int left = 0; // from the pen
        int top = 0; // above the line on which letters stand
    };
    DrawnGlyph draw(unsigned glyph, int pixels) const;

private:
    void prepare(bool loaded);

    std::shared_ptr<FT_LibraryRec_> _library;
    FT_FaceRec_* _face = nullptr;
    hb_font_t* _font = nullptr;
};
