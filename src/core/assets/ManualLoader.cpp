/*
 * Keeps the state and progress of outside work, and calls the delegates when its owner reports
 * progress or the end.
 */
#include "assets/ManualLoader.h"

#include <algorithm>
#include <cmath>

double ManualLoader::loadedRatio() const {
    // The negated test also catches a size that is NaN, besides zero, which would spoil the
    // division.
    if (!(_dataSize > 0) || std::isnan(_loadedDataSize)) {
        return 1;
    }
    return std::clamp(_loadedDataSize / _dataSize, 0.0, 1.0);
}

void ManualLoader::setLoadedDataSize(double loadedDataSize) {
    _loadedDataSize = loadedDataSize;
    progressDelegate.call();
}

void ManualLoader::load() {
    _isLoadingComplete = false;
    _isLoadingInProgress = true;
}

void ManualLoader::unload() {
    _isLoadingComplete = false;
    _isLoadingInProgress = false;
}

void ManualLoader::complete() {
    // Both flags change first, so listeners already see it complete.
    _isLoadingInProgress = false;
    _isLoadingComplete = true;
    completeDelegate.call();
}
