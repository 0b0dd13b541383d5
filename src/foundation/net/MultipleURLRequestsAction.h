#pragma once

#include "net/URLRequestAction.h"

#include <vector>

// Loads several requests one after another, each with all its attempts.
class MultipleURLRequestsAction : public AbstractAction {
public:
    // Succeeds when any request has, or, without that flag, only when all have.
    explicit MultipleURLRequestsAction(std::vector<HttpRequest> requests,
        unsigned retryCount = URLRequestAction::RETRY_COUNT, Timers::Delay timeout = URLRequestAction::TIMEOUT,
        bool successIfAny = true);

    // The request, whether it succeeded, its data, and the errors so far when it failed.
    Delegate<const HttpRequest&, bool, const std::string&, const std::string&> requestCompleteDelegate;

    const std::vector<HttpRequest>& requests() const { return _requests; }
    std::size_t requestsComplete() const { return _dataList.size(); }
    // Of the requests that are complete; a failed one has none.
    const std::vector<std::string>& dataList() const { return _dataList; }

protected:
    void start() override;
    void onDispose() override;

private:
    void loadNext();
    void request_completeHandler();

    std::vector<HttpRequest> _requests;
    unsigned _retryCount;
    Timers::Delay _timeout;
    bool _successIfAny;
    std::shared_ptr<URLRequestAction> _current;
    std::size_t _requestsFailed = 0;
    std::string _errors;
    std::vector<std::string> _dataList;
};
