#include "runtime/RepeatingTimer.h"

void RepeatingTimer::start() {
    if (!running()) {
        _next = _timers.once(_period, _lifetime, [this] { timerHandler(); });
    }
}

void RepeatingTimer::timerHandler() {
    _next = {};
    if (_tick) {
        start();
        _tick(); // may stop this timer, or free it
    }
}
