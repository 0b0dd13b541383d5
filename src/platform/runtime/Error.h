#pragma once

#include "runtime/Callback.h"

#include <stdexcept>
#include <string>

// What the application's handler of uncaught errors is told.
class Error : public std::runtime_error {
public:
    // Whoever throws an error with this id has logged it already.
    static constexpr int ALREADY_LOGGED = -40000;

    explicit Error(const std::string& message, int id = 0, std::string stack = {})
        : runtime_error(message), _id(id), _stack(std::move(stack)) {}

    int id() const { return _id; }
    const std::string& stack() const { return _stack; } // empty where the platform gives none

private:
    int _id;
    std::string _stack;
};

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
