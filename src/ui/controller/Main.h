#pragma once

#include "config/FirstLaunch.h"
#include "controller/UncaughtErrorsController.h"

class AbstractAction;

// The game from the opening of its window to the end. It plays one run at a time: a restart ends the run with all its
// views, controllers, models and services, and begins a new one.
class Main : public Disposable {
public:
    // The picture is shown when the game can show nothing else. A level number above 0 leads to that level at once.
    explicit Main(std::string_view errorPicture, int levelNumber = 0);
    ~Main() override;

    void start();
    // As soon as the loop has finished what it is doing.
    void restart();

private:
    struct Run;

    void startup_completeHandler();
    void storing_triedHandler(const AbstractAction& action);
    void tellThatNothingIsSaved();
    void screen_deactivatedHandler();
    void screen_activatedHandler();
    void endRun();

    UncaughtErrorsController _errors; // outlives every run
    FirstLaunch _firstLaunch;
    int _levelNumber;
    bool _restartedForUpdate = false;
    bool _toldThatNothingIsSaved = false;
    std::unique_ptr<Run> _run;
};
