/*
 * Hands out one object for each pair of area and level, and converts between that pair and a
 * global index. Both rest on one shared table. The objects are made on first request, whether or
 * not the catalogue has such a level, while the area starts come from updateLevelsGlobalIDs, which
 * has to run before global indexes can be used.
 */
#include "model/levels/LevelId.h"

#include "runtime/Single.h"
#include "util/ErrorFactory.h"
#include "util/sprintf.h"

#include <algorithm>
#include <map>
#include <memory>

struct LevelId::Table {
    // Held by pointer and not removed here, so addresses stay valid as the map grows.
    std::map<std::pair<int, int>, std::unique_ptr<LevelId>> ids;
    std::vector<int> firstLevels; // global indexes, one for each area and one behind the last
};

const LevelId& LevelId::getLevelId(int areaIndex, int levelIndex) {
    auto& id = single<Table>().ids[{areaIndex, levelIndex}];
    if (!id) {
        id.reset(new LevelId(areaIndex, levelIndex));
    }
    return *id;
}

const LevelId* LevelId::getLevelIdByLevelGlobalIndex(int levelGlobalIndex) {
    const std::vector<int>& firstLevels = single<Table>().firstLevels;
    if (firstLevels.empty()) {
        ErrorFactory::reportError("LevelId", "Global indexes are not ready!");
        return nullptr;
    }
    if (levelGlobalIndex < 0 || levelGlobalIndex >= totalLevelsCount()) {
        ErrorFactory::reportError("LevelId", "Can't find level id for level with global index", levelGlobalIndex);
        return nullptr;
    }
    // Areas of 3 and 4 levels start at 0 and 3, with 7 as the end. For index 4 the search stops at
    // 7, so the level is 4 - 3 = 1 in area 1.
    const auto next = std::ranges::upper_bound(firstLevels, levelGlobalIndex);
    return &getLevelId(static_cast<int>(next - firstLevels.begin()) - 1, levelGlobalIndex - *(next - 1));
}

void LevelId::updateLevelsGlobalIDs(const std::vector<int>& levelCounts) {
    std::vector<int>& firstLevels = single<Table>().firstLevels;
    firstLevels = {0};
    for (const int count : levelCounts) {
        firstLevels.push_back(firstLevels.back() + count);
    }
}

int LevelId::totalLevelsCount() {
    const std::vector<int>& firstLevels = single<Table>().firstLevels;
    return firstLevels.empty() ? 0 : firstLevels.back();
}

int LevelId::levelGlobalIndex() const {
    const std::vector<int>& firstLevels = single<Table>().firstLevels;
    const std::size_t area = static_cast<unsigned>(_areaIndex);
    // The last entry is only an end, so an area needs another entry after its own.
    return area + 1 < firstLevels.size() ? firstLevels[area] + _levelIndex : 0;
}

std::string LevelId::toString() const {
    return util::sprintf("[LevelId:%d.%d(%d)]", _areaIndex, _levelIndex, levelGlobalIndex());
}
