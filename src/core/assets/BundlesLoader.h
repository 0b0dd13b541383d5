#pragma once

#include "assets/ILoader.h"

// Several loaders as one, all at once or one after the other. What is complete already is not loaded again, and
// nothing happens when all of it is: ask isLoadingComplete() first.
class BundlesLoader : public ILoader {
public:
    // The loaders outlive this one.
    explicit BundlesLoader(std::vector<ILoader*> bundles, bool sequential = false);

    bool isLoadingComplete() const override;
    bool isLoadingInProgress() const override;
    double dataSize() const override { return _dataSize; }
    double loadedRatio() const override;

    void load() override;
    void unload() override;

private:
    void bundle_progressHandler() { progressDelegate.call(); }
    void bundle_completeHandler();
    void loadNext();

    std::vector<ILoader*> _bundles;
    bool _sequential;
    double _dataSize = 0;
    double _loadStartTime = 0;
};
