#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

class SystemFont;
class Typeface;
struct FT_LibraryRec_;

// The typeface that is part of the program, plain and bold, at any size: single<SystemFonts>(). What it lacks comes
// from the typefaces of the machine.
class SystemFonts {
public:
    SystemFonts();
    ~SystemFonts();

    // For characters of so many pixels.
    std::shared_ptr<SystemFont> find(int pixels, bool bold);

    // The one in the program.
    const Typeface& typeface(bool bold) const { return bold ? *_bold : *_plain; }
    // One that has the character; that in the program, which draws a box, for what none has.
    const Typeface& typefaceFor(char32_t character, bool bold);

private:
    const Typeface* findOnMachine(char32_t character, bool bold);

    std::shared_ptr<FT_LibraryRec_> _library;
    std::unique_ptr<Typeface> _plain;
    std::unique_ptr<Typeface> _bold;
    std::map<std::pair<std::string, int>, std::unique_ptr<Typeface>> _ofMachine; // by file, and place in it
    std::map<std::pair<char32_t, bool>, const Typeface*> _found;
    std::map<std::pair<int, bool>, std::shared_ptr<SystemFont>> _fonts;
};
