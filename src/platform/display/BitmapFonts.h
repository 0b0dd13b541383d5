#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

class BitmapFont;

// The fonts that texts can use, by name: single<BitmapFonts>().
class BitmapFonts {
public:
    // Takes the place of an older font of that name.
    void add(const std::string& name, std::shared_ptr<BitmapFont> font);
    void remove(std::string_view name);
    // None when there is no such font.
    std::shared_ptr<BitmapFont> find(std::string_view name) const;

private:
    std::map<std::string, std::shared_ptr<BitmapFont>, std::less<>> _fonts;
};
