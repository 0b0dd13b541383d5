#pragma once

#include "service/fb/actions/AbstractFacebookServiceAction.h"
#include "service/fb/vo/FacebookAppRequestData.h"

// Reads what friends have sent and nobody has deleted yet: the first page of it.
class GetAppRequestsFacebookServiceAction : public AbstractFacebookServiceAction {
public:
    explicit GetAppRequestsFacebookServiceAction(std::string accessToken)
        : AbstractFacebookServiceAction("me/apprequests", std::move(accessToken)) {}

    const std::vector<ReceivedFacebookAppRequest>& requests() const { return _requests; }

protected:
    bool readReply(JsonView reply) override;

private:
    std::vector<ReceivedFacebookAppRequest> _requests;
};
