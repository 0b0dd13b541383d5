/*
 * Loads a bundle's files in up to three parts, one for each kind, with a loader apiece. Progress
 * of a loader comes back to loader_progressHandler(), which at 1 fills the records of that part
 * and calls onLoaded(). When every part that has a loader is through, complete() sets the flags
 * and tells the listeners. Unloading empties loaders and records but keeps the references, so the
 * bundle can be loaded again.
 */
#include "assets/AbstractAssetsBundle.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "util/TimeUtil.h"
#include "util/log/Log.h"
#include "util/sprintf.h"

#include <algorithm>

std::string AbstractAssetsBundle::toString() const {
    return util::sprintf("[%s (name:%s)]", getClassName(*this), _name);
}

// The plain average over the parts with a loader, whatever their sizes: textures at 1 and files at
// 0.5 give 0.75. Without loaders it is 0.
double AbstractAssetsBundle::loadedRatio() const {
    double sum = 0;
    int loaders = 0;
    for (const Part& part : _parts) {
        if (part.loader) {
            sum += part.ratio;
            ++loaders;
        }
    }
    return loaders ? sum / loaders : 0;
}

void AbstractAssetsBundle::load() {
    // Virtual, so a derived bundle drops its own assets here as well.
    unload();
    Log::i(this, "Loading.", util::sprintf("dataSize: %s", dataSize()));
    _loadStartTime = single<EventLoop>().time().monotonicTime();
    for (const AssetsKind kind : {AssetsKind::TEXTURES, AssetsKind::ANIMATIONS, AssetsKind::FILES}) {
        Part& loaded = part(kind);
        if (loaded.references.empty()) {
            // References may have been cleared since the last load. A loader left here would count
            // in the ratio, and completion would wait for it.
            loaded.loader.reset();
            continue;
        }
        if (!loaded.loader) {
            loaded.loader = std::make_unique<AssetsLoader>(kind);
        }
        for (const std::string& reference : loaded.references) {
            loaded.loader->queueReference(reference);
        }
        loaded.loader->load(
            Callback<double>(lifetime(), [this, kind](double ratio) { loader_progressHandler(kind, ratio); }));
        _isLoadingInProgress = true;
    }
    // No kind has references, so no loader will ever report. Completing at once keeps listeners
    // from waiting forever.
    if (!_isLoadingInProgress) {
        Log::w(this, "Nothing to load!");
        complete();
    }
}

void AbstractAssetsBundle::unload() {
    _isLoadingComplete = false;
    _isLoadingInProgress = false;
    for (Part& part : _parts) {
        part.ratio = 0;
        part.complete = false;
        if (part.loader) {
            part.loader->clear();
        }
        for (AssetsRecord* record : part.records) {
            record->clear();
        }
    }
}

void AbstractAssetsBundle::addReference(AssetsKind kind, std::string reference) {
    auto& references = part(kind).references;
    // Records may share a file, which is then queued once.
    if (std::ranges::find(references, reference) == references.end()) {
        references.push_back(std::move(reference));
    }
}

std::vector<std::string> AbstractAssetsBundle::references() const {
    std::vector<std::string> all;
    for (const Part& part : _parts) {
        all.insert(all.end(), part.references.begin(), part.references.end());
    }
    return all;
}

std::vector<const AssetsRecord*> AbstractAssetsBundle::records() const {
    std::vector<const AssetsRecord*> all;
    for (const Part& part : _parts) {
        all.insert(all.end(), part.records.begin(), part.records.end());
    }
    return all;
}

void AbstractAssetsBundle::loader_progressHandler(AssetsKind kind, double ratio) {
    Part& loading = part(kind);
    // Stored before the listeners are called, so that loadedRatio() is current for them. The check
    // below reads it back because unload() sets it to 0, while the argument would still be 1.
    loading.ratio = ratio;
    progressDelegate.call();
    if (loading.ratio < 1) { // also when a listener has just unloaded all
        return;
    }
    for (AssetsRecord* record : loading.records) {
        // Comes before onLoaded(), which may rely on filled records. As fill() can throw, the part
        // is marked complete only after both.
        record->fill(*loading.loader);
    }
    onLoaded(kind, *loading.loader);
    loading.complete = true;
    if (std::ranges::all_of(_parts, [](const Part& each) { return !each.loader || each.complete; })) {
        complete();
    }
}

void AbstractAssetsBundle::complete() {
    // Set before the delegate is called, as listeners such as BundlesLoader ask for it in their
    // handlers.
    _isLoadingComplete = true;
    _isLoadingInProgress = false;
    const double elapsed = single<EventLoop>().time().monotonicTime() - _loadStartTime;
    Log::i(this, "Loading complete in " + TimeUtil::millisecondsToString(elapsed, TimeUtil::FORMAT_TIME_FULL) + ".");
    completeDelegate.call();
}
