#include "controller/Main.h"

#include "assets/Assets.h"
#include "assets/UpdatedAssets.h"
#include "controller/ApplicationController.h"
#include "controller/ApplicationStartupController.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "model/ApplicationModel.h"
#include "runtime/EventLoop.h"
#include "runtime/UncaughtErrors.h"
#include "service/ApplicationService.h"
#include "util/ActiveExecuteHelper.h"

struct Main::Run {
    explicit Run(const FirstLaunch& firstLaunch) : startup(firstLaunch) {}

    ApplicationStartupController startup;
    std::unique_ptr<ApplicationController> application; // when the start-up is complete
};

Main::Main(std::string_view errorPicture, int levelNumber)
    : _errors(errorPicture, Callback<>::to<&Main::restart>(this)), _firstLaunch(readFirstLaunch()),
      _levelNumber(levelNumber) {
    if (_levelNumber > 0) {
        _firstLaunch.isNow = false; // and no story comes before the level
    }
    single<Screen>().deactivatedSignal.addFunction<&Main::screen_deactivatedHandler>(this);
    single<Screen>().activatedSignal.addFunction<&Main::screen_activatedHandler>(this);
}

Main::~Main() { endRun(); }

void Main::start() {
    guarded([this] {
        single<UpdatedAssets>().choose();
        _run = std::make_unique<Run>(_firstLaunch);
        _run->startup.completeDelegate.addFunction<&Main::startup_completeHandler>(this);
    });
}

void Main::restart() {
    single<EventLoop>().post({lifetime(), [this] {
                                  endRun();
                                  _firstLaunch.isNow = false;
                                  _levelNumber = 0;
                                  start();
                              }});
}

void Main::startup_completeHandler() {
    // Files that were read at the very beginning are new. Should they come again and again, one restart is enough.
    if (_run->startup.restartRequired() && !std::exchange(_restartedForUpdate, true)) {
        restart();
        return;
    }
    _run->application = std::make_unique<ApplicationController>(_run->startup, _levelNumber);
    DBService& db = _run->startup.model().services.db;
    db.noRoomDelegate.addFunction<&Main::tellThatNothingIsSaved>(this);
    db.tryToStore()->triggerOnComplete<&Main::storing_triedHandler>(this);
}

void Main::storing_triedHandler(const AbstractAction& action) {
    if (!action.success()) {
        tellThatNothingIsSaved();
    }
}

void Main::tellThatNothingIsSaved() {
    const auto tell = [this] {
        if (!std::exchange(_toldThatNothingIsSaved, true)) {
            const CommonStrings& texts = Assets::strings().common;
            _run->startup.model().services.system.showModalConfirmationDialog(
                texts.noStorageTitle, texts.noStorageMessage, texts.buttons.okLabel);
        }
    };
    _run->application->callOutsideLevel({_run->application->lifetime(), tell});
}

void Main::screen_deactivatedHandler() {
    if (_run && _run->application) {
        _run->application->pause();
    }
    single<ActiveExecuteHelper>().deactivate();
}

void Main::screen_activatedHandler() { single<ActiveExecuteHelper>().activate(); }

void Main::endRun() {
    single<Screen>().stage().removeChildren();
    single<EventLoop>().disposeRunning();
    _run.reset();
    single<ActiveExecuteHelper>().release();
    Assets::unload();
}
