#pragma once

#include <map>
#include <memory>

class SystemFont;
struct FT_LibraryRec_;

// The typeface that is part of the program, plain and bold, at any size: single<SystemFonts>().
class SystemFonts {
public:
    SystemFonts();

    // For characters of so many pixels.
    std::shared_ptr<SystemFont> find(int pixels, bool bold);

private:
    std::shared_ptr<FT_LibraryRec_> _library;
    std::map<std::pair<int, bool>, std::shared_ptr<SystemFont>> _fonts;
};
