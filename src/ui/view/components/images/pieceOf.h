#pragma once

#include "display/Image.h"
#include "display/Rectangle.h"

enum class Mirrored { NO, HORIZONTALLY, VERTICALLY, BOTH };

// An image of a part of the texture. A mirrored one covers the same box, and its position is still that of its top
// left corner.
std::shared_ptr<Image> pieceOf(const Texture& texture, const Rectangle& region, Mirrored mirrored = Mirrored::NO);
