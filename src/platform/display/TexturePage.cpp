#include "display/TexturePage.h"

#include "display/Bitmap.h"

TexturePage::TexturePage(const Bitmap& bitmap) : _width(bitmap.width), _height(bitmap.height) {}

TexturePage::~TexturePage() { release(); }

void TexturePage::release() { _released = true; }
