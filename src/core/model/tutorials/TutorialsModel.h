#pragma once

#include "model/tutorials/TutorialCondition.h"
#include "model/tutorials/TutorialStepData.h"

#include <set>

class CheckpointsModel;

struct TutorialTrigger {
    std::string triggerType; // a moment of TutorialsTriggers
    std::vector<TutorialCondition> conditions;
};

struct TutorialModel {
    std::string name;
    double weight = 1; // the greater one wins
    std::vector<TutorialTrigger> triggers;
    std::vector<TutorialStepData> steps;
    bool skipFadeOutOnFinish = false;
};

// All tutorials of tutorials.json, and which of them the player has seen.
class TutorialsModel {
public:
    TutorialsModel(CheckpointsModel& checkpoints, JsonView file);

    // Those for that moment which he hasn't seen, in the order of the file.
    std::vector<const TutorialModel*> getActiveTutorials(
        const std::string& moment, const TutorialSituation& situation) const;

    // He has seen it to its end.
    void setPassed(const TutorialModel& tutorial);
    // It comes again with the next start.
    void putAside(const TutorialModel& tutorial) { _putAside.insert(&tutorial); }

private:
    bool passed(const TutorialModel& tutorial) const;

    CheckpointsModel& _checkpoints;
    std::vector<TutorialModel> _tutorials;
    std::set<const TutorialModel*> _putAside;
};
