/*
 * Picks one texture size for the screen and keeps it in a shared ChosenTextures. init() has to run
 * first: until then the size is 0, and the scale factor with it.
 */
#include "util/StageHelper.h"

#include "display/Screen.h"
#include "display/Stage.h"
#include "runtime/Single.h"
#include "util/ErrorFactory.h"

#include <algorithm>
#include <cstdlib>

namespace {

struct ChosenTextures {
    int size = 0;
};

int closestSize(const std::vector<int>& ascendingSizes, int size) {
    const auto isCloser = [size](int a, int b) { return std::abs(a - size) < std::abs(b - size); };
    // Going from the back, min_element keeps the first of equals: for 900 between 800 and 1000 it
    // takes 1000. The list must not be empty, as the result is dereferenced; init() throws before
    // that.
    return *std::min_element(ascendingSizes.rbegin(), ascendingSizes.rend(), isCloser); // the larger of two
}

} // namespace

void StageHelper::init(const std::vector<int>& availableTexturesSizes) {
    if (availableTexturesSizes.empty()) {
        ErrorFactory::throwError("There are no available resolutions!");
    }
    const auto& screen = single<Screen>();
    single<ChosenTextures>().size = closestSize(availableTexturesSizes, std::min(screen.width(), screen.height()));
}

int StageHelper::texturesSize() { return single<ChosenTextures>().size; }

double StageHelper::scaleFactor() { return texturesSize() / Stage::SHORT_SIDE; }
