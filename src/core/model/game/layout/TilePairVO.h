/*
 * Carries two tiles as plain pointers that own nothing; both start out null.
 */
#pragma once

#include "util/delegate/Delegate.h"

class TileModel;

struct TilePairVO {
    TileModel* tile1 = nullptr;
    TileModel* tile2 = nullptr;
};

using TilePairDelegate = Delegate<const TilePairVO&>;
