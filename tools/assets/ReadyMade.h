#pragma once

#include "Svg.h"

#include <string>

// The ready-made pictures that drawings and tables in art/ name. They come from a vector set that is one huge
// file, so a first step cuts out what is named, and all others read only that.
class ReadyMade {
public:
    explicit ReadyMade(const std::string& path);
    ~ReadyMade();

    // The picture without its empty rim, as large as fits the size.
    Bitmap render(const std::string& name, double width, double height) const;

private:
    std::unique_ptr<pugi::xml_document> _pictures;
};
