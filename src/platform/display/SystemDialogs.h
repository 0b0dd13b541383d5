#pragma once

#include "display/SystemDialog.h"
#include "runtime/Callback.h"
#include "runtime/Disposable.h"

#include <deque>
#include <memory>

class SystemDialogView;

// Dialogs that look like the device speaking, above everything else: single<SystemDialogs>(). They need no asset of
// the game. While one is open, taps and keys are for it alone; further ones wait for its end.
class SystemDialogs : public Disposable {
public:
    // Calls back once, never inside this call.
    void show(const SystemDialog& dialog, Callback<const SystemDialogAnswer&> answered);

    // Closes the open one and those that wait, as cancelled: before a restart.
    void cancelAll();

    // The open one.
    const SystemDialog* current() const { return _waiting.empty() ? nullptr : &_waiting.front().dialog; }
    // As if the player had left it by the button, after he typed the text.
    void answer(const SystemDialogAnswer& answer);

private:
    struct Waiting {
        SystemDialog dialog;
        Callback<const SystemDialogAnswer&> answered;
    };

    void open();
    void close(const SystemDialogAnswer& answer);

    std::deque<Waiting> _waiting; // the first one is open
    std::shared_ptr<SystemDialogView> _view; // of the first one
};
