#pragma once

#include "actions/AbstractAction.h"
#include "service/fb/vo/FacebookAppRequestData.h"

struct SocialAnswer;

// Lets the player send a request to friends, in one dialog for every fifty. It succeeds when any friend was reached,
// also when the player has closed a later dialog; then the error message tells of that.
class SendRequestFacebookServiceAction : public AbstractAction {
public:
    static constexpr std::size_t MAX_RECIPIENTS_COUNT = 50;

    SendRequestFacebookServiceAction(FacebookAppRequestData data, std::vector<std::string> uids)
        : _data(std::move(data)), _uids(std::move(uids)) {}

    const std::vector<SentFacebookAppRequestVO>& sentRequests() const { return _sentRequests; }

protected:
    void start() override;

private:
    void showDialog();
    void dialog_answeredHandler(const SocialAnswer& answer);

    FacebookAppRequestData _data;
    std::vector<std::string> _uids;
    std::size_t _offeredCount = 0;
    std::vector<SentFacebookAppRequestVO> _sentRequests;
};
