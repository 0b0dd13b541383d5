/*
 * Logs the sizes of window, stage and screen and the DPI as one entry. A flag shared by the whole
 * program lets the first call through; a later one reports an error instead.
 */
#include "util/log/ApplicationStartedEvent.h"

#include "display/Screen.h"
#include "display/Stage.h"
#include "runtime/Device.h"
#include "runtime/Single.h"
#include "util/ErrorFactory.h"
#include "util/log/Log.h"
#include "util/sprintf.h"

#include <utility>

namespace {

struct Started {
    bool logged = false;
};

} // namespace

void ApplicationStartedEvent::log() {
    // Reads the flag and sets it in one step, before anything is logged.
    if (std::exchange(single<Started>().logged, true)) {
        ErrorFactory::reportError("ApplicationStartedEvent", "Event already logged!");
        return;
    }
    Screen& screen = single<Screen>();
    const Device& device = single<Device>();
    // The stage sizes and the DPI use %s, which writes a value's own text, where %d would make it
    // a whole number.
    Log::i(util::sprintf("APPLICATION_STARTED\n\tWindow: %d %d\n\tStage: %s %s\n\tScreen: %d %d\n\tDPI: %s",
        screen.width(), screen.height(), screen.stage().width(), screen.stage().height(), device.screenWidth(),
        device.screenHeight(), device.dotsPerInch()));
}
