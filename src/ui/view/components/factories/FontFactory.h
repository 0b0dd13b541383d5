#pragma once

#include "display/TextField.h"

#include <map>

class TextureAtlas;

// Digits that are pictures in an atlas. All names begin with the prefix, and the last character is what one shows.
struct SpecialFont {
    std::string texturePrefix;
    int verticalCorrection;
    double characterDistanceFactor; // of a picture's width: how far the next one stands
};

// Makes fonts of such pictures: single<FontFactory>().
class FontFactory {
public:
    static const SpecialFont BLUE_SMALL_FONT;
    static const SpecialFont RED_BIG_FONT;
    static const SpecialFont MAP_LEVEL_BUTTONS_FONT;
    static const SpecialFont GAME_POINTS_FONT;

    void registerSpecialFont(const TextureAtlas& atlas, const SpecialFont& font);
    void unregisterSpecialFont(const SpecialFont& font);

    // Of its tallest digit; 0 when it is not registered.
    double heightOf(const SpecialFont& font) const;

    // The text in the middle of a box. None, and an error, when the font is not registered.
    std::shared_ptr<TextField> getSpecialFontTextSprite(const SpecialFont& font, const std::string& text,
        double width, double height, HorizontalAlign hAlign = HorizontalAlign::CENTER) const;

private:
    std::map<std::string, double> _heights; // by prefix
};
