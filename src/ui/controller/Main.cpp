#include "controller/Main.h"

#include "assets/Assets.h"
#include "controller/ApplicationController.h"
#include "controller/ApplicationStartupController.h"
#include "display/ErrorPicture.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "runtime/Error.h"
#include "runtime/EventLoop.h"
#include "runtime/UncaughtErrors.h"
#include "util/ActiveExecuteHelper.h"
#include "util/log/Log.h"

struct Main::Run {
    explicit Run(const FirstLaunch& firstLaunch) : startup(firstLaunch) {}

    ApplicationStartupController startup;
    std::unique_ptr<ApplicationController> application; // when the start-up is complete
};

Main::Main(std::string_view errorPicture, int levelNumber)
    : _errorPictureFile(errorPicture), _firstLaunch(readFirstLaunch()), _levelNumber(levelNumber) {
    if (_levelNumber > 0) {
        _firstLaunch.isNow = false; // and no story comes before the level
    }
    single<UncaughtErrors>().setHandler(Callback<const Error&>::to<&Main::uncaughtErrorHandler>(this));
    single<Screen>().deactivatedSignal.addFunction<&Main::screen_deactivatedHandler>(this);
    single<Screen>().activatedSignal.addFunction<&Main::screen_activatedHandler>(this);
}

Main::~Main() { endRun(); }

void Main::start() {
    guarded([this] {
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
    if (_run->startup.restartRequired()) {
        restart();
        return;
    }
    _run->application = std::make_unique<ApplicationController>(_run->startup, _levelNumber);
}

void Main::screen_deactivatedHandler() {
    single<EventLoop>().setRendering(false);
    single<ActiveExecuteHelper>().deactivate();
}

void Main::screen_activatedHandler() {
    single<EventLoop>().setRendering(true);
    single<ActiveExecuteHelper>().activate();
}

void Main::uncaughtErrorHandler(const Error& error) {
    if (error.id() != Error::ALREADY_LOGGED) {
        Log::f(error, "main");
    }
    if (!_errorPicture) { // an error may return with every frame
        _errorPicture = create<ErrorPicture>(_errorPictureFile);
        single<Screen>().stage().setTouchable(false);
        single<Screen>().overlay().addChild(_errorPicture);
    }
}

void Main::endRun() {
    single<Screen>().stage().removeChildren();
    single<EventLoop>().disposeRunning();
    _run.reset();
    single<ActiveExecuteHelper>().release();
    Assets::unload();
}
