#pragma once

#include "skeleton/Armature.h"

// Moves the armatures that are on it, with the frames: single<SkeletonClock>(). A listener of their completion may
// take any of them off or dispose it.
class SkeletonClock : public Disposable {
public:
    SkeletonClock();

    void add(Armature& armature) { _advancedSignal.addFunction<&Armature::advance>(&armature); }
    void remove(Armature& armature) { _advancedSignal.removeFunction<&Armature::advance>(&armature); }

    void advance(double seconds) { _advancedSignal.call(seconds); }

private:
    Signal<double> _advancedSignal;
};
