#pragma once

#include "runtime/JsonView.h"
#include "service/AbstractRemoteAction.h"

// Asks the social network's server in the name of the player. Five of them run at a time.
class AbstractFacebookServiceAction : public AbstractRemoteAction {
public:
    // The player has logged out: whoever waits hears of a failure at once, and no late answer counts.
    void cancel();

protected:
    // The path begins behind the version.
    AbstractFacebookServiceAction(std::string path, std::string accessToken);

    HttpRequest getRequest() const override;
    void readData(const std::string& data) override;

    // False for an answer that lacks what it should hold.
    virtual bool readReply(JsonView reply) = 0;
    // After a good answer.
    virtual void proceed() { setComplete(); }

    const std::string& accessToken() const { return _accessToken; }

private:
    std::string _path;
    std::string _accessToken;
};
