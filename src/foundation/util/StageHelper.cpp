#include "util/StageHelper.h"

#include "display/Screen.h"
#include "display/Stage.h"
#include "runtime/Single.h"
#include "util/ErrorFactory.h"

#include <algorithm>
#include <cstdlib>

namespace {

struct ScreenState : Disposable {
    ScreenState() { single<Screen>().resizedSignal.addFunction<&ScreenState::screen_resizedHandler>(this); }

    void screen_resizedHandler() {
        const bool portraitNow = StageHelper::isOrientationPortrait();
        if (std::exchange(portrait, portraitNow) != portraitNow) {
            orientationChangedDelegate.call(portraitNow);
        }
    }

    int texturesSize = 0;
    bool portrait = StageHelper::isOrientationPortrait();
    Delegate<bool> orientationChangedDelegate;
};

int closestSize(const std::vector<int>& ascendingSizes, int size) {
    const auto isCloser = [size](int a, int b) { return std::abs(a - size) < std::abs(b - size); };
    return *std::min_element(ascendingSizes.rbegin(), ascendingSizes.rend(), isCloser); // the larger of two
}

} // namespace

void StageHelper::init(const std::vector<int>& availableTexturesSizes) {
    if (availableTexturesSizes.empty()) {
        ErrorFactory::throwError("There are no available resolutions!");
    }
    const auto& screen = single<Screen>();
    single<ScreenState>().texturesSize =
        closestSize(availableTexturesSizes, std::min(screen.width(), screen.height()));
}

int StageHelper::texturesSize() { return single<ScreenState>().texturesSize; }

double StageHelper::scaleFactor() { return texturesSize() / Stage::SHORT_SIDE; }

double StageHelper::aspectRatio() {
    const Stage& stage = single<Screen>().stage();
    return stage.width() / stage.height();
}

bool StageHelper::isOrientationPortrait() { return aspectRatio() <= 1; }

Delegate<bool>& StageHelper::orientationChangedDelegate() { return single<ScreenState>().orientationChangedDelegate; }
