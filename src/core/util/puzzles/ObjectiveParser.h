#pragma once

#include "model/game/goals/UncoverImagesGoal.h"

class DataFile;
class JsonView;

// Reads the goal of a layout.
class ObjectiveParser {
public:
    explicit ObjectiveParser(const DataFile& file) : _file(file) {}

    // Of several objectives only the first counts.
    void parseObjective(JsonView objectives, LayoutModel& layout) const;

private:
    std::unique_ptr<AbstractGoal> parseGoal(JsonView objective, LayoutModel& layout) const;
    Tiles parseGoalTiles(JsonView goalTiles, const LayoutModel& layout) const;
    UncoverImagesGoal::Images parseImages(JsonView layers) const;

    const DataFile& _file;
};
