/*
 * Reads tutorial steps and the named placements that they share. The presets have to be read
 * first, because a step may give a preset's name where another gives a whole placement. Missing
 * fields mostly get a neutral default, but an unknown step type or preset name throws, so a
 * mistake there stops the reading.
 */
#include "model/tutorials/TutorialStepData.h"

#include "util/ErrorFactory.h"

#include <cmath>

namespace {

double numberOr0(JsonView value) {
    // A value that is there but reads as NaN also becomes 0, so the timeouts and the veil's alpha
    // are always usable in sums and comparisons.
    const double number = value.present() ? value.real() : 0;
    return std::isnan(number) ? 0 : number;
}

Point readPoint(JsonView value) {
    const auto numbers = value.elements();
    return numbers.size() < 2 ? Point() : Point{numbers[0].real(), numbers[1].real()};
}

// "BR": the lower right corner
Point readPivot(const std::string& name) {
    // The first letter is the vertical one and the second the horizontal one, so they are swapped
    // for x and y: "TR" gives x 1 and y 0. Any other letter means the middle, so "BC" gives x 0.5
    // and y 1. A name that isn't two letters long gives the default point.
    const auto along = [](char letter, char begin, char end) {
        return letter == begin ? 0 : letter == end ? 1 : 0.5;
    };
    return name.size() == 2 ? Point{along(name[1], 'L', 'R'), along(name[0], 'T', 'B')} : Point();
}

TutorialPlacementData readPlacement(JsonView source) {
    // An unknown type quietly counts as ABSOLUTE. A size that isn't a list stays none, which
    // differs from a size of zero.
    return {enumByName<TutorialPlacementData::Type>(source["type"].text()).value_or(TutorialPlacementData::ABSOLUTE),
        readPivot(source["pivot"].textOr("TL")), readPoint(source["offset"]),
        source["size"].isList() ? std::optional(readPoint(source["size"])) : std::nullopt};
}

std::optional<TutorialPlacementData> readPlacement(JsonView source, const TutorialPlacementPresets& presets) {
    // Three forms are possible: a falsy value means no placement, an object is read on the spot,
    // and anything else is taken as a preset's name.
    if (!source.truthy()) {
        return {};
    }
    if (source.isObject()) {
        return readPlacement(source);
    }
    const auto preset = presets.find(source.text());
    if (preset == presets.end()) {
        // This must not return, as the line after the block would then read past the end of the
        // map.
        ErrorFactory::throwError("TutorialStepData", "Preset '" + source.text() + "' not found");
    }
    return preset->second;
}

} // namespace

TutorialPlacementPresets readTutorialPlacementPresets(JsonView source) {
    TutorialPlacementPresets presets;
    for (const auto& [name, placement] : source.members()) {
        // Read without the presets, so one preset can't refer to another.
        presets[std::string(name)] = readPlacement(placement);
    }
    return presets;
}

TutorialStepData readTutorialStep(
    const std::string& tutorial, int index, JsonView source, const TutorialPlacementPresets& presets) {
    const auto type = enumByName<TutorialStepType>(source["type"].text());
    if (!type) {
        ErrorFactory::throwError("TutorialStepData", "Tutorial type " + source["type"].text() + " is not supported.");
    }
    TutorialStepData step;
    step.tutorialName = tutorial;
    step.index = index;
    step.name = source["name"].textOr("step_" + std::to_string(index + 1));
    step.type = *type;
    step.objectToHighlight = source["objectToHighlight"].textOr("");
    step.objectToInteract = source["objectToInteract"].textOr("");
    step.objectToDispatch = source["objectToDispatch"].textOr("");
    step.forceNativeTouchEventForButton = source["forceNativeTouchEventForButton"].isTrue();
    step.timeoutBeforeInteract = numberOr0(source["timeoutBeforeInteract"]);
    step.timeoutBeforeArrow = numberOr0(source["timeoutBeforeArrow"]);
    step.timeoutAfterInteract = numberOr0(source["timeoutAfterInteract"]);
    step.hideAfterInteract = source["hideAfterInteract"].isTrue();
    step.transparent = source["transparent"].truthy();
    step.blackoutAlpha = numberOr0(source["blackoutAlpha"]);
    step.holeFrameHidden = source["holeFrameHidden"].truthy();
    // An unknown direction leaves the step without one and raises no error, unlike an unknown
    // type.
    step.arrowDirection = enumByName<TutorialArrowDirection>(source["arrowDirection"].text());
    step.armatureName = source["armatureName"].textOr("");
    step.animationName = source["animationName"].textOr("animation");
    step.loopAnimationName = source["loopAnimationName"].textOr("");
    step.holePlacement = readPlacement(source["holePlacement"], presets);
    step.continueTextPlacement = readPlacement(source["continueTextPlacement"], presets);
    step.animationPlacement = readPlacement(source["animationPlacement"], presets);
    // A character has a placement in any case: without one in the file it gets the default, the
    // screen's with pivot and offset at their defaults.
    if (const JsonView character = source["character"]; character.truthy()) {
        step.character = {character["type"].textOr(""), character["flip"].isTrue(),
            readPlacement(character["placement"], presets).value_or(TutorialPlacementData())};
    }
    return step;
}
