#pragma once

#include "runtime/Callback.h"
#include "view/components/UIElement.h"

class AbstractConstraintModel;
class AbstractGoal;
class Armature;
class GameHudAlarm;
class Image;
class UITextField;
struct ViewConfig;

// What is left of the level's limit, in the top left corner. The rim of its disc runs down with the seconds or moves.
// Time that stands still is shown as it is, but raises no alarm, and neither does what is left of a won level.
class GameHudTimerPanel : public UIElement {
public:
    GameHudTimerPanel(AbstractConstraintModel& constraint, const AbstractGoal& levelGoal, const ViewConfig& config,
        GameHudAlarm& alarm);

    // The limit's icon, which has flown here at the start of the level, jumps once.
    void showPinchAnimation(Callback<> onDone = {});

    // The level is played again.
    void reset();

    // Of the limit, as the rim shows it.
    double usedPart() const { return _usedPart; }
    void setUsedPart(double part);

private:
    void constraint_changedHandler();
    void constraint_extendedHandler();

    void showAlarmNumber(int value);
    void turnRim(bool counts);
    bool isTimeLimit() const;
    void addEndlessDisc();

    AbstractConstraintModel& _constraint;
    const AbstractGoal& _levelGoal;
    const ViewConfig& _config;
    GameHudAlarm& _alarm;
    int _alarmThreshold;
    int _shownValue;
    double _usedPart = 0;
    std::shared_ptr<Armature> _disc;
    std::shared_ptr<UITextField> _valueField;
    std::shared_ptr<Image> _icon;
};
