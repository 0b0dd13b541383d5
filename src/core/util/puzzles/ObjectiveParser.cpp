/*
 * Makes the goal that ends a layout and sets it in the layout together with a complexity. The type
 * text chooses the kind of goal, and the parts which that kind needs are read just for it. Goals
 * refer to the layout and its tiles, so the tiles have to be there before parsing starts.
 */
#include "util/puzzles/ObjectiveParser.h"

#include "config/readValue.h"
#include "model/game/goals/GoalTilesGoal.h"
#include "model/game/goals/SolveAllTilesGoal.h"
#include "model/game/goals/UncoverPercentTilesGoal.h"
#include "util/DataFile.h"
#include "util/log/Log.h"

void ObjectiveParser::parseObjective(JsonView objectives, LayoutModel& layout) const {
    const std::vector<JsonView> list = objectives.elements();
    // Takes a list or a bare objective: a single object has no elements and is used itself. An
    // empty list takes the same way and fails the check for an object.
    const JsonView objective = _file.object(list.empty() ? objectives : list.front(), "objectives");
    // Stays 10 unless the file gives another value.
    int complexity = 10;
    readUnlessZero(objective["complexity"], complexity);
    Log::i("ObjectiveParser", "Objective", objective["type"].text(), "complexity:", complexity);
    layout.setGoal(parseGoal(objective, layout), complexity);
}

std::unique_ptr<AbstractGoal> ObjectiveParser::parseGoal(JsonView objective, LayoutModel& layout) const {
    const std::string type = objective["type"].text();
    if (type == "ALL_GOAL_TILES") {
        return std::make_unique<GoalTilesGoal>(layout, parseGoalTiles(objective["goalTiles"], layout));
    }
    if (type == "UNCOVER_IMAGES") {
        return std::make_unique<UncoverImagesGoal>(layout, parseImages(objective["uncoverimages"]));
    }
    if (type == "UNCOVER_PERCENT_TILES") {
        const JsonView percent = objective["percentTilesToSolve"];
        // A missing percentage counts as 0, while one that is there but no number is fatal.
        return std::make_unique<UncoverPercentTilesGoal>(
            layout, percent.present() ? _file.number(percent, "percentTilesToSolve") : 0);
    }
    // A missing or unknown type ends here without an error, so a misspelt one quietly becomes the
    // goal to solve all tiles.
    return std::make_unique<SolveAllTilesGoal>(layout);
}

// Ids that name no tile are passed over.
Tiles ObjectiveParser::parseGoalTiles(JsonView goalTiles, const LayoutModel& layout) const {
    Tiles tiles;
    for (const JsonView entry : _file.list(goalTiles, "goalTiles")) {
        if (TileModel* tile = layout.getTileById(_file.number(entry["id"], "goalTiles"))) {
            tiles.push_back(tile);
        }
    }
    // Reached by an empty list and also by one whose ids all name no tile, since those were passed
    // over above.
    _file.require(!tiles.empty(), "goalTiles", "No gold tiles in gold tiles level objective");
    return tiles;
}

// Flattens the layers into one list in which each image carries the number of its layer. A layer 2
// with an image of x 1, y 3, width 4 and height 2 gives UncoverImageModel(1, 3, 4, 2, 2).
UncoverImagesGoal::Images ObjectiveParser::parseImages(JsonView layers) const {
    UncoverImagesGoal::Images images;
    for (const JsonView layer : layers.elements()) {
        // A layer must have its list of images, though the list may be empty.
        for (const JsonView image : _file.list(layer["images"], "images")) {
            const auto number = [&](JsonView value) { return _file.number(value, "uncoverimages"); };
            images.push_back(std::make_unique<UncoverImageModel>(number(image["x"]), number(image["y"]),
                number(image["width"]), number(image["height"]), number(layer["layer"])));
        }
    }
    return images;
}
