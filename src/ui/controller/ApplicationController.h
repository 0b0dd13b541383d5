#pragma once

#include "runtime/Disposable.h"

class ApplicationModel;
class ApplicationStartupController;
class ApplicationView;
class LevelRunner;

// Leads the player from screen to screen. It is made when the start-up is complete, and holds the controllers of all
// features, each made after those that it needs.
class ApplicationController : public Disposable {
public:
    // Begins with that level, counted from 1; with 0 as every player does.
    ApplicationController(ApplicationStartupController& startupController, int levelNumber);
    ~ApplicationController() override;

private:
    void showApplication();
    void showMainMenu(bool animated);
    void mainMenuPlayHandler();

    ApplicationStartupController& _startupController;
    ApplicationModel& _model;
    ApplicationView& _view;
    int _levelNumber;
    std::unique_ptr<LevelRunner> _levelRunner;
};
