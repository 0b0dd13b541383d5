#pragma once

#include "Bitmap.h"

#include <memory>
#include <string>

namespace pugi {
class xml_document;
}

// A region of a drawing, in its own units.
struct Region {
    double x = 0, y = 0, width = 0, height = 0;
};

// A vector drawing, which renders at any size, whole or one element alone.
class Svg {
public:
    static Svg load(const std::string& path);
    Svg(const std::string& text, std::string name);
    Svg(Svg&&);
    ~Svg();

    const std::string& name() const { return _name; }
    // The drawing as elements, open for changes before it is rendered.
    pugi::xml_document& document() { return *_document; }
    // Takes over what another drawing defines, unless it has an element of that name itself.
    void addDefinitions(const Svg& other);
    // The part of the plane that the drawing shows: its viewBox.
    Region region() const;

    // The whole drawing, or only the element with this id, in its place. Edges are drawn `finer` times as
    // large and then reduced. The sides are rounded up to whole pixels.
    Bitmap render(double pixelsPerUnit, const std::string& id = "", int finer = 4) const;
    Bitmap render(const Region& region, double pixelsPerUnit, const std::string& id = "", int finer = 4) const;

private:
    std::string _name;
    std::unique_ptr<pugi::xml_document> _document;
};
