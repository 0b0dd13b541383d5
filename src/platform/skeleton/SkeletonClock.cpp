/*
 * Subscribes advance() to the frame clock, so constructing it starts the movement.
 */
#include "skeleton/SkeletonClock.h"

#include "display/FrameClock.h"
#include "runtime/Single.h"

SkeletonClock::SkeletonClock() { single<FrameClock>().advancedSignal.addFunction<&SkeletonClock::advance>(this); }
