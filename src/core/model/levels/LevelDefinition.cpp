/*
 * Turns the parsed level catalogue, after a test group's changes if there is one, into area
 * definitions. readLevelDefinitions takes the areas in file order, readArea checks and places the
 * levels of one, and the small readers take the parts of a level. Structural mistakes go to the
 * file's checks with the area or level in the message, while an unknown goal type is only logged.
 */
#include "model/levels/LevelDefinition.h"

#include "model/levels/LevelId.h"
#include "util/DataFile.h"
#include "util/IDataProcessor.h"
#include "util/enumNames.h"
#include "util/log/Log.h"
#include "util/sprintf.h"

namespace {

LevelGoalDefinition readGoal(JsonView source) {
    const std::string name = source["type"].text();
    const auto type = enumByName<LevelGoalType>(name);
    if (!type) {
        Log::w("LevelDefinition", "Can't define goal type", name);
    }
    return {type.value_or(LevelGoalType::MATCH_TILES), source["value"].uint32()};
}

LevelConstraintDefinition readConstraint(const DataFile& file, JsonView source, const std::string& level) {
    // Without a type the level has no limit, but a type that is given and unknown is refused.
    if (!source["type"].truthy()) {
        return {LevelConstraintType::NONE, source["value"].uint32()};
    }
    const std::string name = source["type"].text();
    const auto type = enumByName<LevelConstraintType>(name);
    file.require(type.has_value(), level, "Can't define constraint type " + name);
    return {*type, source["value"].uint32()};
}

LevelStarsPoints readStarsPoints(JsonView source) {
    return {source["first"].uint32(), source["second"].uint32(), source["third"].uint32()};
}

std::optional<UnlockRequirements> readUnlockRequirements(JsonView source) {
    if (!source.truthy()) {
        return {};
    }
    UnlockRequirements requirements{source["type"].text(), source["requiredFriends"].uint32()};
    // Costs after the third are ignored and absent ones stay 0: a list of 90 and 60 gives 90, 60,
    // 0.
    std::size_t friends = 0;
    for (const JsonView cost : source["costs"].elements()) {
        if (friends < requirements.costs.size()) {
            requirements.costs[friends++] = cost.uint32();
        }
    }
    // The file counts in seconds, so 1.5 becomes 1500. A 0 that is present still sets a timeout,
    // unlike an absent entry.
    if (source["unlockAfter"].present()) {
        requirements.unlockTimeout = source["unlockAfter"].real() * 1000;
    }
    return requirements;
}

AreaDefinition readArea(const DataFile& file, JsonView source, int areaIndex) {
    const std::string area = util::sprintf("area %d:", areaIndex);
    file.require(source["index"].wholeNumber() == areaIndex, area, "wrong index");
    const std::vector<JsonView> levels = file.list(source["levels"], area + " levels");
    file.require(!levels.empty(), area, "has no levels");
    // Levels may be listed in any order, as each goes to the slot its own index names. With as
    // many slots as levels, and no index out of range or repeated, no slot stays empty.
    std::vector<LevelDefinition> definitions(levels.size());
    for (const JsonView level : levels) {
        const auto index = level["index"].wholeNumber();
        const std::string name = util::sprintf("area %d, level %s:", areaIndex, level["index"].text());
        file.require(index && *index >= 0 && *index < static_cast<int>(levels.size()), name, "wrong index");
        // An id is null until its slot has been filled, which is how a repeated index shows.
        file.require(!definitions[*index].id, name, "is there twice");
        definitions[*index] = {&LevelId::getLevelId(areaIndex, *index),
            readGoal(file.object(level["goal"], name + " goal")), readConstraint(file, level["constraint"], name),
            readStarsPoints(file.object(level["starsPoints"], name + " starsPoints"))};
    }
    return {std::move(definitions), readUnlockRequirements(source["unlockRequirements"])};
}

} // namespace

std::vector<AreaDefinition> readLevelDefinitions(
    const JsonTree& source, const std::shared_ptr<IDataProcessor>& testGroup) {
    const DataFile file("levels_definitions.json");
    const JsonTree data = testGroup ? testGroup->process(source) : source;
    std::vector<AreaDefinition> areas;
    for (const JsonView area : file.object(data, "the file")["areas"].elements()) {
        // The count of areas read so far is the index the next one must carry.
        areas.push_back(readArea(file, area, static_cast<int>(areas.size())));
    }
    // The limit comes from the source before the test group's changes: 12 areas against 10 there
    // lose the last 2.
    if (const std::size_t count = JsonView(source)["areas"].elements().size(); count > 0) {
        areas.resize(std::min(areas.size(), count));
    }
    file.require(!areas.empty(), "the file", "has no areas");
    return areas;
}
