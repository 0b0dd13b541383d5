#pragma once

#include "model/game/layout/LayoutModel.h"

class DataFile;
class JsonView;

// Reads one layout of a puzzle file, with its goal, but not yet dealt.
class LayoutParser {
public:
    explicit LayoutParser(const DataFile& file) : _file(file) {}

    std::unique_ptr<LayoutModel> parseLayout(JsonView source) const;

private:
    std::vector<LayoutModel::TileVO> parseTiles(JsonView positions) const;
    std::vector<PatternModel> parsePatterns(JsonView tiles) const;
    void fixTiles(LayoutModel& layout, JsonView explicitTypes) const;
    std::vector<LayoutModel::PositionPair> parseSemiFixedPairs(const LayoutModel& layout, JsonView groups) const;

    const DataFile& _file;
};
