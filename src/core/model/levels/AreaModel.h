#pragma once

#include "model/levels/AreaLockModel.h"
#include "model/levels/LevelModel.h"

#include <vector>

class AreasLocksModel;
class HighScoresModel;

// An area of the map with its levels, of which there is at least one. Behind its lock, if it has one, the player can't
// go on.
class AreaModel : public Disposable {
public:
    AreaModel(int index, const AreaDefinition& definition, HighScoresModel& scores, AreasLocksModel& locks);

    int index() const { return _index; }
    std::string name() const;

    int levelsCount() const { return static_cast<int>(_levels.size()); }
    LevelModel& getLevel(int index) const { return *_levels.at(index); }
    LevelModel& firstLevel() const { return *_levels.front(); }
    LevelModel& lastLevel() const { return *_levels.back(); }

    bool passed() const { return lastLevel().passed(); }
    bool active() const { return _active; } // the player has reached it
    void activate();

    bool unlocked() const { return !_lock || _lock->unlocked(); }
    AreaLockModel* lock() const { return _lock.get(); } // may be none

private:
    int _index;
    std::vector<std::unique_ptr<LevelModel>> _levels;
    std::unique_ptr<AreaLockModel> _lock;
    bool _active = false;
};
