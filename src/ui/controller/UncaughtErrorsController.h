#pragma once

#include "runtime/Callback.h"
#include "runtime/Disposable.h"
#include "runtime/Timers.h"

#include <string_view>

class AbstractPopup;
class Error;
class ErrorPicture;

// What the player sees after an error that nobody caught: a popup whose button starts the game anew, or a picture where
// no popup can be shown.
class UncaughtErrorsController : public Disposable {
public:
    // The picture's file stays in memory.
    UncaughtErrorsController(std::string_view errorPicture, Callback<> restart);

private:
    void uncaughtErrorHandler(const Error& error);
    void showPopup(bool updateEnds);
    void popup_shownHandler();
    void goOnWithoutPopup(bool updateEnds);
    void showPicture();

    std::string_view _pictureFile;
    Callback<> _restart;
    std::weak_ptr<AbstractPopup> _popup;
    std::shared_ptr<ErrorPicture> _picture;
    TimerId _timeToOpen;
};
