#pragma once

#include "runtime/IHttpClient.h"
#include "runtime/Signal.h"

#include <vector>

// What the player sends to friends in a dialog. Lists are joined by commas, and what isn't needed is empty.
struct SocialRequest {
    std::string message;
    std::string title = {};
    std::string data = {}; // comes back with the request when a friend reads it
    std::string filters = {};
    std::string recipients = {};
    std::string actionType = {};
    std::string objectId = {};
};

// How a dialog, or a post, ended.
struct SocialAnswer {
    bool success = false;
    bool cancelled = false; // by the player
    std::string message = {}; // why it was no success
    std::string requestId = {};
    std::vector<std::string> recipients = {}; // who got the request
};

// The social network's part on the device: single<ISocialNetwork>(). The login outlives the game. This one is for
// devices without it.
class ISocialNetwork {
public:
    virtual ~ISocialNetwork() = default;

    virtual bool supported() const { return false; }
    // Each run of the game says who it is.
    virtual void init(const std::string& /*applicationId*/, const std::string& /*urlSchemeSuffix*/) {}

    virtual bool loggedIn() const { return false; }
    virtual std::string accessToken() const { return {}; } // empty while nobody is logged in

    // Each ends in one of the signals below. Permissions are joined by commas.
    virtual void logIn(const std::string& /*permissions*/) {}
    virtual void logOut() {}
    virtual void requestPermissions(const std::string& /*permissions*/) {}

    // Also when nobody has asked for it: a login can expire.
    Signal<> loggedInSignal;
    Signal<> loggedOutSignal;
    // With the reason.
    Signal<const std::string&> loginCancelledSignal;
    Signal<const std::string&> loginFailedSignal;
    // With all that are granted now, or with the reason.
    Signal<const std::string&> permissionsUpdatedSignal;
    Signal<const std::string&> permissionsFailedSignal;

    // These call back once, never inside the call.
    virtual void showRequestDialog(const SocialRequest&, Callback<const SocialAnswer&>) {}
    virtual bool invitesSupported() const { return false; }
    virtual void showInviteDialog(
        const std::string& /*linkUrl*/, const std::string& /*pictureUrl*/, Callback<const SocialAnswer&>) {}
    virtual void post(const std::string& /*path*/, const FormFields&, const std::string& /*permission*/,
        Callback<const SocialAnswer&>) {}
};
