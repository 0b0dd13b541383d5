#pragma once

#include "display/Point.h"
#include "runtime/JsonView.h"
#include "util/enumNames.h"

#include <map>

enum class TutorialStepType {
    EMPTY, // the character says something
    GAME_FIELD, // the player takes a pair through the hole
    HOLE,
    ANIMATION,
    POPUP,
    LEVEL_GOALS, // the two upper corners of the game screen
    BOOSTER_BUTTON,
    BOOSTER_POPUP, // the item is unlocked first
};
template <>
inline constexpr auto enumNames<TutorialStepType> = std::to_array<std::string_view>(
    {"empty", "gameField", "hole", "animation", "popup", "levelGoals", "boosterButton", "boosterPopup"});

// The side of the hole at which the arrow stands.
enum class TutorialArrowDirection { TOP, BOTTOM, LEFT, RIGHT };
template <>
inline constexpr auto enumNames<TutorialArrowDirection> = std::to_array<std::string_view>({"T", "B", "L", "R"});

// Where something stands: a point of it lies on the same point of its reference, and then it is moved.
struct TutorialPlacementData {
    enum Type { ABSOLUTE, RELATIVE_TO_OBJECT, RELATIVE_TO_HOLE, RELATIVE_TO_ANIMATION }; // ABSOLUTE: the screen

    Type type = ABSOLUTE;
    Point pivot; // 0, 0.5 or 1 in both directions
    Point offset;
    std::optional<Point> size = {}; // none: as large as what it stands for
};
template <>
inline constexpr auto enumNames<TutorialPlacementData::Type> = std::to_array<std::string_view>(
    {"absolute", "relativeToObject", "relativeToHole", "relativeToAnimation"});

struct TutorialCharacterData {
    std::string type; // its figure
    bool flip = false;
    TutorialPlacementData placement;
};

// One step of a tutorial, as the data file tells it. Things on the screen are called by the names that they have in
// TutorialInteractiveObjects.
struct TutorialStepData {
    std::string tutorialName;
    int index = 0;
    std::string name; // that of its words: "step_1" and so on, unless it has its own
    TutorialStepType type = TutorialStepType::EMPTY;

    std::string objectToHighlight; // seen in the hole; a tap anywhere goes on
    std::string objectToInteract; // used through the hole
    std::string objectToDispatch; // takes the tap in its place
    bool forceNativeTouchEventForButton = false; // a touch in place of a press
    double timeoutBeforeInteract = 0; // seconds, like all times here
    double timeoutBeforeArrow = 0;
    double timeoutAfterInteract = 0;
    bool hideAfterInteract = false;

    bool transparent = false; // a veil with the area's picture, else plain black
    double blackoutAlpha = 0;
    bool holeFrameHidden = false;
    std::optional<TutorialArrowDirection> arrowDirection;

    std::string armatureName;
    std::string animationName;
    std::string loopAnimationName;

    std::optional<TutorialPlacementData> holePlacement;
    std::optional<TutorialPlacementData> continueTextPlacement;
    std::optional<TutorialPlacementData> animationPlacement;
    std::optional<TutorialCharacterData> character;

    bool isFirstStep() const { return index == 0; }
    // What the hole is for; empty where there is none.
    const std::string& target() const { return objectToHighlight.empty() ? objectToInteract : objectToHighlight; }
};

using TutorialPlacementPresets = std::map<std::string, TutorialPlacementData>;

TutorialPlacementPresets readTutorialPlacementPresets(JsonView source);
// Throws where a step is of no known type or names a placement that isn't there.
TutorialStepData readTutorialStep(
    const std::string& tutorial, int index, JsonView source, const TutorialPlacementPresets& presets);
