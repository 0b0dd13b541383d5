/*
 * A map from names to shared fonts: removing or replacing an entry drops only the registry's hold,
 * and removing an unknown name does nothing.
 */
#include "display/BitmapFonts.h"

#include "display/BitmapFont.h"

void BitmapFonts::add(const std::string& name, std::shared_ptr<BitmapFont> font) { _fonts[name] = std::move(font); }

void BitmapFonts::remove(std::string_view name) {
    if (const auto found = _fonts.find(name); found != _fonts.end()) {
        _fonts.erase(found);
    }
}

std::shared_ptr<BitmapFont> BitmapFonts::find(std::string_view name) const {
    const auto found = _fonts.find(name);
    return found == _fonts.end() ? nullptr : found->second;
}
