#pragma once

#include "assets/ILoader.h"

// Takes the place of a loader for work that is done elsewhere, whose owner tells how far it is.
class ManualLoader : public ILoader {
public:
    explicit ManualLoader(double dataSize) : _dataSize(dataSize) {}

    bool isLoadingComplete() const override { return _isLoadingComplete; }
    bool isLoadingInProgress() const override { return _isLoadingInProgress; }
    double dataSize() const override { return _dataSize; }
    double loadedRatio() const override;

    double loadedDataSize() const { return _loadedDataSize; }
    void setLoadedDataSize(double loadedDataSize);

    void load() override;
    void unload() override;
    void complete();

private:
    double _dataSize;
    double _loadedDataSize = 0;
    bool _isLoadingInProgress = false;
    bool _isLoadingComplete = false;
};
