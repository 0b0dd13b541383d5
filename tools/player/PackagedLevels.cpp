/*
 * Loads the game's config and level list from the assets folder once, and puzzles on request. Each
 * file goes through read(), which returns a parsed tree or throws.
 */
#include "player/PackagedLevels.h"

#include "model/levels/LevelId.h"
#include "runtime/Error.h"
#include "runtime/Files.h"
#include "util/patchRawObject.h"
#include "util/sprintf.h"

PackagedLevels::PackagedLevels(std::string assetsFolder) : _folder(std::move(assetsFolder)) {
    const JsonTree config = read("common/files/config.json");
    // Patch before readGameConfig, or the mobile values would not reach _config.
    patchRawObject(*read("common/files/mobileConfig.json"), *config);
    _config = readGameConfig(JsonView(config)["game"]);

    std::vector<int> counts;
    for (const AreaDefinition& area : readLevelDefinitions(read("common/files/levels_definitions.json"))) {
        counts.push_back(static_cast<int>(area.levels.size()));
        _levels.insert(_levels.end(), area.levels.begin(), area.levels.end());
    }
    LevelId::updateLevelsGlobalIDs(counts);
}

JsonTree PackagedLevels::puzzle(const LevelDefinition& level) const {
    // File numbers start at 1 and are padded to three digits: index 11 gives lr_level_012.json.
    return read(util::sprintf("puzzles/lr_level_%03d.json", level.id->levelGlobalIndex() + 1));
}

JsonTree PackagedLevels::read(const std::string& path) const {
    const FileContent content = Files().read(_folder + "/" + path);
    // Holds the reading error unless parsing runs and replaces it.
    std::string error = content.error;
    const JsonTree tree = content ? parseJson(content.bytes, &error) : nullptr;
    return tree ? tree : throw Error(path + ": " + error);
}
