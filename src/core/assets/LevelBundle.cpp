/*
 * Keeps one puzzle file referenced at a time and drops the old puzzle before switching to another
 * level.
 */
#include "assets/LevelBundle.h"

#include "util/sprintf.h"

// The level starts as 0, so this call is not taken for a repeat and adds the first file.
LevelBundle::LevelBundle() { setLevelNumber(1); }

void LevelBundle::setLevelNumber(unsigned levelNumber) {
    if (levelNumber == _currentLevel) {
        return;
    }
    unload();
    _currentLevel = levelNumber;
    // Level 7 gives lr_level_007.
    _currentLevelName = util::sprintf("lr_level_%03d", levelNumber);
    clearReferences(AssetsKind::FILES);
    addReference(AssetsKind::FILES, util::sprintf("puzzles/%s.json", _currentLevelName));
}

void LevelBundle::unload() {
    _currentLevelData.reset();
    AbstractAssetsBundle::unload();
}

void LevelBundle::onLoaded(AssetsKind, const AssetsLoader& loader) {
    _currentLevelData = loader.json(_currentLevelName);
}
