/*
 * Loads several bundles as if they were one, either all at once or one after another. It listens
 * to each bundle that is not complete yet, and each completion either starts the next one or, when
 * none is left, ends the whole. The bundles are not owned and have to outlive the loading.
 */
#include "assets/BundlesLoader.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "util/TimeUtil.h"
#include "util/log/Log.h"

#include <algorithm>

BundlesLoader::BundlesLoader(std::vector<ILoader*> bundles, bool sequential)
    : _bundles(std::move(bundles)), _sequential(sequential) {
    for (const ILoader* bundle : _bundles) {
        _dataSize += bundle->dataSize();
    }
}

bool BundlesLoader::isLoadingComplete() const { return std::ranges::all_of(_bundles, &ILoader::isLoadingComplete); }

bool BundlesLoader::isLoadingInProgress() const {
    return std::ranges::any_of(_bundles, &ILoader::isLoadingInProgress);
}

double BundlesLoader::loadedRatio() const {
    // Without sizes there is nothing to weigh by, and the division would be by zero.
    if (_dataSize <= 0) {
        return isLoadingComplete() ? 1 : 0;
    }
    double loaded = 0;
    for (const ILoader* bundle : _bundles) {
        // Weighted by size: 30 bytes at 0.5 and 10 bytes at 1 make 25 of 40, or 0.625.
        loaded += bundle->loadedRatio() * bundle->dataSize();
    }
    return loaded / _dataSize;
}

void BundlesLoader::load() {
    // completeDelegate is not called in this case, so callers have to ask isLoadingComplete()
    // themselves. An empty list counts as complete.
    if (isLoadingComplete()) {
        return;
    }
    Log::i(this, "Starting loading bundles.");
    _loadStartTime = single<EventLoop>().time().monotonicTime();
    for (ILoader* bundle : _bundles) {
        if (!bundle->isLoadingComplete()) {
            // Added before load(), since a bundle with nothing to load completes within that call.
            bundle->completeDelegate.addFunction<&BundlesLoader::bundle_completeHandler>(this);
            bundle->progressDelegate.addFunction<&BundlesLoader::bundle_progressHandler>(this);
            // A bundle that is already being loaded is only listened to, as another load() would
            // start it afresh.
            if (!_sequential && !bundle->isLoadingInProgress()) {
                bundle->load();
            }
        }
    }
    if (_sequential) {
        loadNext();
    }
}

void BundlesLoader::unload() {
    for (ILoader* bundle : _bundles) {
        bundle->unload();
    }
}

void BundlesLoader::bundle_completeHandler() {
    if (isLoadingComplete()) {
        for (ILoader* bundle : _bundles) { // which others may load again
            bundle->completeDelegate.removeFunction<&BundlesLoader::bundle_completeHandler>(this);
            bundle->progressDelegate.removeFunction<&BundlesLoader::bundle_progressHandler>(this);
        }
        const double elapsed = single<EventLoop>().time().monotonicTime() - _loadStartTime;
        Log::i(this, "Bundles loading complete. Elapsed time " +
                         TimeUtil::millisecondsToString(elapsed, TimeUtil::FORMAT_TIME_FULL));
        // Called last, when the handlers are gone, so that a listener can start another loading
        // without having them added twice.
        completeDelegate.call();
    } else if (_sequential) {
        loadNext();
    }
}

void BundlesLoader::loadNext() {
    // Takes the first incomplete bundle in the given order. If something else is loading it
    // already, its completion will lead back here.
    const auto next = std::ranges::find_if_not(_bundles, &ILoader::isLoadingComplete);
    if (next != _bundles.end() && !(*next)->isLoadingInProgress()) {
        (*next)->load();
    }
}
