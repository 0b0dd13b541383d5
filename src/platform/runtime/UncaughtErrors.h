#pragma once

#include "runtime/Callback.h"

class Error;

// Where the errors end that leave a callback of the platform: with the application's one handler, and on the
// console while there is none.
class UncaughtErrors {
public:
    void setHandler(Callback<const Error&> handler) { _handler = std::move(handler); }

    // Reports the exception that is being handled.
    void reportCurrent();

private:
    void report(const Error& error);

    Callback<const Error&> _handler;
};

void reportUncaughtError();

// Calls back into the game. An error goes to the handler, and the caller goes on with the next callback.
template <class Function>
void guarded(const Function& function) {
    try {
        function();
    } catch (...) {
        reportUncaughtError();
    }
}
