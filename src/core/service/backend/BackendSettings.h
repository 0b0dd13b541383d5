#pragma once

#include "runtime/IHttpClient.h"

class FacebookService;
class IDataProcessor;
class TicketsProvider;

// Where the server is, and what each call tells it of the player.
class BackendSettings {
public:
    static constexpr auto GAME_KEY = "emberpairs";

    BackendSettings(std::string serverUrl, const FacebookService& facebook,
        std::shared_ptr<IDataProcessor> responseProcessor = nullptr);

    const std::string serverUrl; // with a slash at its end
    const std::shared_ptr<IDataProcessor> responseProcessor; // of the player's test group, or none

    // The player's id on the social network; empty while it is unknown.
    const std::string& userFacebookId() const { return _userFacebookId; }
    void setUserFacebookId(const std::string& id) { _userFacebookId = id; }

    // Player and device, as they are at this moment.
    FormFields commonFields() const;

    // Calls that change something run one after another, others five at a time.
    TicketsProvider& writes() const;
    TicketsProvider& reads() const;

private:
    unsigned userBucket() const;

    const FacebookService& _facebook;
    std::string _userFacebookId;
};
