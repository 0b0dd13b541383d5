#pragma once

#include "bridges/ISocialNetwork.h"
#include "outside/People.h"

// Somebody who is logged in to the social network, until the test logs him out. The outer world's servers know him.
class LoggedInPlayer : public ISocialNetwork {
public:
    // For the rest of the test.
    static LoggedInPlayer& enter() {
        setSingle<ISocialNetwork>(std::make_unique<LoggedInPlayer>());
        return static_cast<LoggedInPlayer&>(single<ISocialNetwork>());
    }

    bool supported() const override { return true; }
    bool loggedIn() const override { return _loggedIn; }
    std::string accessToken() const override { return _loggedIn ? accessTokenOf(people().front()) : ""; }

    void logIn(const std::string& = {}) override {
        _loggedIn = true;
        loggedInSignal.call();
    }
    void logOut() override {
        _loggedIn = false;
        loggedOutSignal.call();
    }

private:
    bool _loggedIn = true;
};
