#pragma once

#include "actions/AbstractAction.h"
#include "runtime/IHttpClient.h"

struct SocialAnswer;

// Tells the player's friends of something that he has done.
class ShowGraphDialogFacebookServiceAction : public AbstractAction {
public:
    ShowGraphDialogFacebookServiceAction(std::string path, FormFields parameters)
        : _path(std::move(path)), _parameters(std::move(parameters)) {}

protected:
    void start() override;

private:
    void post_answeredHandler(const SocialAnswer& answer);

    std::string _path;
    FormFields _parameters;
};
