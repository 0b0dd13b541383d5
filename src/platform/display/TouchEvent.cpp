/*
 * Finds the touches that concern an object and hands the event to its receivers. A tap is a touch
 * that began in the object and ended above it without being cancelled.
 */
#include "display/TouchEvent.h"

#include "display/DisplayObject.h"

const Touch* TouchEvent::touch(const DisplayObject& object) const {
    for (const Touch& touch : _touches) {
        if (touch.isIn(object)) {
            return &touch;
        }
    }
    return nullptr;
}

const Touch* TouchEvent::touch(const DisplayObject& object, TouchPhase phase) const {
    const Touch* const found = touch(object);
    return found && found->phase() == phase ? found : nullptr;
}

const Touch* TouchEvent::tap(const DisplayObject& object) const {
    const Touch* const ended = touch(object, TouchPhase::ENDED);
    return ended && !ended->cancelled() && ended->isOver(object) ? ended : nullptr;
}

void TouchEvent::tell(const Touch::Receivers& receivers) {
    for (const auto& receiver : receivers) {
        // Goes from the target to its ancestors; _stopped is asked again as the calls go on, so a
        // listener can end them.
        receiver->touchSignal().callWhile([this] { return !_stopped; }, *this);
    }
}
