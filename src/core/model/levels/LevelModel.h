#pragma once

#include "model/levels/LevelDefinition.h"
#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

class PlayerHighScoreModel;

// A level as the map and the popups know it: what it asks for, and how well the player did.
class LevelModel : public Disposable {
public:
    LevelModel(const LevelDefinition& definition, PlayerHighScoreModel& playerHighScore);

    // Once, when the player wins his first star here.
    Delegate<const LevelModel&> passedDelegate;

    const LevelDefinition& definition() const { return _definition; }
    const LevelId& id() const { return *_definition.id; }
    std::string name() const; // the area's name and the number in it
    const LevelGoalDefinition& goal() const { return _definition.goal; }
    const LevelConstraintDefinition& constraint() const { return _definition.constraint; }
    const LevelStarsPoints& starsPoints() const { return _definition.starsPoints; }
    PlayerHighScoreModel& playerHighScore() const { return _playerHighScore; }

    bool passed() const { return _passed; }
    bool isLower(int levelGlobalIndex) const;

    std::string toString() const;

private:
    void playerHighScore_changedHandler();

    LevelDefinition _definition;
    PlayerHighScoreModel& _playerHighScore;
    bool _passed = false;
};
