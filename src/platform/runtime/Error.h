#pragma once

#include <stdexcept>
#include <string>

// What the application's handler of uncaught errors is told.
class Error : public std::runtime_error {
public:
    // Whoever throws an error with one of these ids has logged it already.
    static constexpr int ALREADY_LOGGED = -40000;
    static constexpr int ACCOUNT_REFUSED = -40001; // by the server: nothing in the game is broken

    explicit Error(const std::string& message, int id = 0, std::string stack = {})
        : runtime_error(message), _id(id), _stack(std::move(stack)) {}

    int id() const { return _id; }
    const std::string& stack() const { return _stack; } // empty where the platform gives none

private:
    int _id;
    std::string _stack;
};
