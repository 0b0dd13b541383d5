#pragma once

#include "actions/AbstractAction.h"

struct SocialAnswer;

// Lets the player invite people by a link to the game.
class AppInviteFacebookServiceAction : public AbstractAction {
public:
    AppInviteFacebookServiceAction(std::string linkUrl, std::string pictureUrl)
        : _linkUrl(std::move(linkUrl)), _pictureUrl(std::move(pictureUrl)) {}

    bool canceledByUser() const { return _canceledByUser; }

protected:
    void start() override;

private:
    void dialog_answeredHandler(const SocialAnswer& answer);

    std::string _linkUrl;
    std::string _pictureUrl;
    bool _canceledByUser = false;
};
