#pragma once

#include "service/fb/actions/AbstractFacebookServiceAction.h"
#include "service/fb/vo/FacebookUserProfile.h"
#include "util/delegate/Delegate.h"

#include <set>

// Reads all friends who play, or all who could be invited, page by page. Those of a page stay when the next one fails.
class GetUsersProfilesFacebookServiceAction : public AbstractFacebookServiceAction {
public:
    static constexpr std::size_t LIMIT = 500; // on a page: more would hold up a frame

    GetUsersProfilesFacebookServiceAction(std::string accessToken, bool invitable, int pictureSize);

    // A page has come, and the next one is under way.
    Delegate<> progressDelegate;

    const FacebookUserProfiles& profiles() const { return _profiles; }

protected:
    HttpRequest getRequest() const override;
    bool readReply(JsonView reply) override;
    void proceed() override;

private:
    bool _invitable;
    int _pictureSize;
    FacebookUserProfiles _profiles;
    // Where the next page begins: friends are counted, and people to invite have marks.
    bool _hasNextPage = false;
    std::size_t _offset = 0;
    std::string _nextPageCursor;
    std::set<std::string> _knownPages; // by mark, or by who is the first
};
