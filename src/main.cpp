/*
 * Brings the game up, runs it and turns a failure into an exit code. Options, device, storage and
 * window are set up in that order; then the claim on the storage folder decides between the game
 * and a short notice. The test world, the shifted clock and the loggers are in place before the
 * game object is made. A standard exception from this work is printed and ends the program with 1.
 */
#include "controller/Main.h"
#include "assets/Assets.h"
#include "display/Bitmap.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/SystemDialogs.h"
#include "logger/GWLoggerWindow.h"
#include "outside/OuterWorld.h"
#include "runtime/Device.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "runtime/SoundMixer.h"
#include "service/backend/BackendLogger.h"
#include "util/DevClockHelper.h"
#include "util/ErrorFactory.h"
#include "util/JSONFileHelper.h"
#include "util/log/ApplicationStartedEvent.h"
#include "util/log/GWLoggerProxy.h"
#include "util/log/Log.h"

#include <cstdio>

extern const char errorPicture[];
extern const char errorPictureEnd[];

namespace {

// Two games would damage each other's files, so the second one says so and ends.
void refuseSecondStart(const StartOptions& options) {
    single<AssetsSettings>().texturesSize = 768; // no loader does without, though texts have none
    auto& strings = Assets::strings();
    strings.setLanguageKey(single<Device>().language());
    const Callback<const SystemDialogAnswer&> end(single<Screen>().lifetime(), [] { single<EventLoop>().end(); });
    const auto tellPlayer = [&texts = strings.common, end] {
        single<SystemDialogs>().show(
            {.title = texts.secondStartTitle, .text = texts.secondStartMessage, .buttons = {texts.buttons.okLabel}},
            end);
    };
    // Added before load(), so that a load which completes at once still finds its listener.
    strings.completeDelegate.addFunction({single<Screen>().lifetime(), tellPlayer});
    strings.load();
    single<Screen>().play(options);
}

// Without a real server the game lives in a test world.
void enterOuterWorld(const std::string& trouble) {
    const JsonTree config = JSONFileHelper::parseFile("assets/startupConfig_production.json");
    if (OuterWorld::isMeantBy(JsonView(config)["serverUrl"].text())) {
        // Asking for the single is what makes the test world, so this must happen even without a
        // trouble to set.
        auto& world = single<OuterWorld>();
        if (!trouble.empty()) {
            world.setTrouble(trouble);
        }
    }
}

void run(int argc, char** argv) {
    const StartOptions options(argc, argv);
    if (options.help) {
        std::fputs(StartOptions::USAGE, stdout);
        return;
    }
    single<Device>().setOptions(options);
    single<Files>().setInstallFolder(INSTALL_FOLDER);
    const FileResult storage = single<Device>().openStorage();
    single<Screen>().open("Ember Pairs", options);
    // The claim comes before the test world, which opens its own files in the storage folder as it
    // is made.
    if (!single<Files>().claimStorage()) {
        refuseSecondStart(options);
        return;
    }
    enterOuterWorld(options.trouble);
    if (options.hoursLater > 0) {
        DevClockHelper::initClockDevDiff();
        // An hour has 3'600'000 milliseconds: with 5 hours, 18'000'000 are added to the
        // difference.
        DevClockHelper::setDevDiff(DevClockHelper::devDiff() + options.hoursLater * 3'600'000);
    }
    if (const auto icon = Bitmap::decode(single<Files>().read("assets/icon.png").bytes)) {
        single<Screen>().setIcon(*icon);
    }
    single<SoundMixer>().open();
    single<Screen>().overlay().addChild(create<GWLoggerWindow>());
    Log::loggers() = {std::make_shared<BackendLogger>(), std::make_shared<GWLoggerProxy>(std::vector{LogLevel::DEBUG,
                                                             LogLevel::WARN, LogLevel::ERROR, LogLevel::FATAL})};
    ApplicationStartedEvent::log();

    if (!storage) {
        ErrorFactory::reportError("main", "Can't write into the storage folder!", storage.error);
    }

    Main game({errorPicture, std::size_t(errorPictureEnd - errorPicture)}, options.level);
    game.start();
    single<Screen>().play(options);
}

} // namespace

int main(int argc, char** argv) {
    try {
        run(argc, argv);
        // The game object is a local of run(), so it is gone before the singles it works with are
        // disposed. The early returns for help and for a second start come here too.
        disposeSingles();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
