/*
 * Loads the tutorials once and then picks those that fit a moment and a situation. Whether one has
 * passed is kept in two places: a set of pointers for this run, and a checkpoint under the
 * tutorial's name. Both the results and that set point into `_tutorials`, which is filled in the
 * constructor and not changed later. Adding or removing entries afterwards could leave those
 * pointers dangling.
 */
#include "model/tutorials/TutorialsModel.h"

#include "model/checkpoints/CheckpointsModel.h"
#include "util/ErrorFactory.h"

#include <algorithm>

namespace {

TutorialTrigger readTrigger(JsonView source) {
    TutorialTrigger trigger{source["triggerType"].text(), {}};
    for (const JsonView entry : source["conditions"].elements()) {
        // A condition that can't be read is left out, and the trigger goes on with the others.
        if (const auto condition = readTutorialCondition(entry)) {
            trigger.conditions.push_back(*condition);
        }
    }
    return trigger;
}

// The name is part of the checkpoint, so a tutorial renamed in the file counts as unseen again.
std::string checkpoint(const TutorialModel& tutorial) { return "tutorial_" + tutorial.name; }

} // namespace

TutorialsModel::TutorialsModel(CheckpointsModel& checkpoints, JsonView file) : _checkpoints(checkpoints) {
    if (!file.isObject()) {
        ErrorFactory::throwError("TutorialsModel", "No tutorials data!");
    }
    const auto presets = readTutorialPlacementPresets(file["placementPresets"]);
    for (const auto& [name, entry] : file["tutorials"].members()) {
        TutorialModel tutorial;
        tutorial.name = name;
        if (entry["weight"].present()) {
            tutorial.weight = entry["weight"].real();
        }
        tutorial.skipFadeOutOnFinish = entry["skipFadeOutOnFinish"].truthy();
        std::ranges::transform(entry["triggers"].elements(), std::back_inserter(tutorial.triggers), &readTrigger);
        for (const JsonView step : entry["steps"].elements()) {
            // The size before the insertion is the step's index, so steps count 0, 1, 2 in the
            // file's order.
            tutorial.steps.push_back(
                readTutorialStep(tutorial.name, static_cast<int>(tutorial.steps.size()), step, presets));
        }
        if (!tutorial.steps.empty()) { // an overlay takes a tutorial out with null
            _tutorials.push_back(std::move(tutorial));
        }
    }
}

std::vector<const TutorialModel*> TutorialsModel::getActiveTutorials(
    const std::string& moment, const TutorialSituation& situation) const {
    // All conditions of one trigger must hold, but one such trigger is enough for the tutorial. A
    // trigger without conditions holds whenever its moment comes.
    const auto comesNow = [&](const TutorialTrigger& trigger) {
        return trigger.triggerType == moment &&
               std::ranges::all_of(trigger.conditions, [&](const auto& each) { return each.matches(situation); });
    };
    std::vector<const TutorialModel*> active;
    for (const TutorialModel& tutorial : _tutorials) {
        if (!passed(tutorial) && std::ranges::any_of(tutorial.triggers, comesNow)) {
            active.push_back(&tutorial);
        }
    }
    return active;
}

void TutorialsModel::setPassed(const TutorialModel& tutorial) {
    // Put aside as well, so that it counts as passed in this run whatever the checkpoints say.
    putAside(tutorial);
    _checkpoints.addCheckpoint(checkpoint(tutorial));
}

// Until the checkpoints are known all count as seen.
bool TutorialsModel::passed(const TutorialModel& tutorial) const {
    // The checkpoints are asked for the name only once they are ready.
    return _putAside.contains(&tutorial) || !_checkpoints.ready() || _checkpoints.hasCheckpoint(checkpoint(tutorial));
}
