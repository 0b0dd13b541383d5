#pragma once

#include "service/fb/actions/AbstractFacebookServiceAction.h"

// Takes a request that the player has received off the social network.
class DeleteRequestFacebookServiceAction : public AbstractFacebookServiceAction {
public:
    DeleteRequestFacebookServiceAction(std::string accessToken, std::string requestId);

    const std::string& requestId() const { return _requestId; }

protected:
    HttpRequest getRequest() const override;
    bool readReply(JsonView) override { return true; }

private:
    std::string _requestId;
};
