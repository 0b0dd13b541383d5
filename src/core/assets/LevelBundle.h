#pragma once

#include "assets/AbstractAssetsBundle.h"

// The puzzle of one level, which are counted from 1.
class LevelBundle : public AbstractAssetsBundle {
public:
    LevelBundle();

    // Another level than before unloads the bundle.
    void setLevelNumber(unsigned levelNumber);

    // None until it is loaded, and when the file is missing or broken.
    const JsonTree& currentLevelData() const { return _currentLevelData; }

    void unload() override;

protected:
    void onLoaded(AssetsKind kind, const AssetsLoader& loader) override;

private:
    unsigned _currentLevel = 0;
    std::string _currentLevelName;
    JsonTree _currentLevelData;
};
