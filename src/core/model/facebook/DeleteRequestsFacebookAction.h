#pragma once

#include "actions/AbstractAction.h"

#include <vector>

class DeleteRequestFacebookServiceAction;

// Takes several received requests off the social network. It succeeds when any of them has gone; the error message
// then tells of the others.
class DeleteRequestsFacebookAction : public AbstractAction {
public:
    DeleteRequestsFacebookAction(std::string accessToken, std::vector<std::string> ids)
        : _accessToken(std::move(accessToken)), _ids(std::move(ids)) {}

protected:
    void start() override;

private:
    void deletion_completeHandler(const DeleteRequestFacebookServiceAction& deletion);

    std::string _accessToken;
    std::vector<std::string> _ids;
    std::vector<std::string> _deleted;
    std::vector<std::string> _failed;
};
