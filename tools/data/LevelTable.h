#pragma once

#include "Boards.h"

#include <optional>
#include <string>
#include <vector>

// What the table of levels tells, before any tile is placed. See data/levels/levels.txt for its words.

struct AreaLock {
    int unlockAfter; // seconds
    int friends;
    std::vector<int> costs; // with the help of no friend, one, two
};

struct AreaRow {
    std::optional<AreaLock> lock;
    std::optional<int> families; // of faces: the fewer, the more look alike. None: all
};

struct BoardRow {
    std::string silhouette;
    int layers;
    Stacking stacking;
};

struct LevelRow {
    enum Goal { ALL, GOLD, PICTURES };

    std::string where; // file and line, for errors
    int area; // from 0
    int number; // from 1
    std::vector<BoardRow> boards; // none: the puzzle is written by hand
    int faces; // that share the pairs
    int singleFaces; // further ones with a single pair each
    Goal goal;
    int goalAmount;
    bool deep; // the goal lies where most tiles cover it
    std::string limitType; // as in the puzzle files; none: no limit
    int limit;
    std::vector<int> stars;
    std::vector<int> prizes; // the points that win them
};

struct LevelTable {
    std::vector<AreaRow> areas;
    std::vector<LevelRow> levels;
};

LevelTable readLevelTable(const std::string& path);
