#pragma once

#include <string>
#include <vector>

// Names a level to every part of the game. There is one object for each place in the catalogue, so levels are
// compared by its address. Indexes count from 0; numbers that people, files and the backend see count from 1.
class LevelId {
public:
    static const LevelId& getLevelId(int areaIndex, int levelIndex);

    // None, and an error, for a level that is not in the catalogue.
    static const LevelId* getLevelIdByLevelGlobalIndex(int levelGlobalIndex);

    // Told by the catalogue: the number of levels of each area. Until then all global indexes read 0.
    static void updateLevelsGlobalIDs(const std::vector<int>& levelCounts);
    static int totalLevelsCount();

    LevelId(const LevelId&) = delete;
    LevelId& operator=(const LevelId&) = delete;

    int areaIndex() const { return _areaIndex; }
    int levelIndex() const { return _levelIndex; } // in its area
    int levelGlobalIndex() const; // 0 behind the last area

    std::string toString() const;

private:
    struct Table;

    LevelId(int areaIndex, int levelIndex) : _areaIndex(areaIndex), _levelIndex(levelIndex) {}

    const int _areaIndex;
    const int _levelIndex;
};
