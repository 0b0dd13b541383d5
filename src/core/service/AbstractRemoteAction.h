#pragma once

#include "actions/AbstractAction.h"
#include "runtime/IHttpClient.h"
#include "runtime/Timers.h"

class URLRequestAction;

// Asks a server and reads its answer. An attempt that fails, or hears nothing for too long, is repeated at once with
// a new request, so that each one carries what holds at that moment.
class AbstractRemoteAction : public AbstractAction {
public:
    explicit AbstractRemoteAction(
        TicketsProvider* ticketsProvider = nullptr, unsigned retryCount = 2, Timers::Delay timeout = 10s)
        : AbstractAction(ticketsProvider), _retryCount(retryCount), _timeout(timeout) {}

protected:
    virtual HttpRequest getRequest() const = 0;

    // Completes the action, or calls start() for a further request on the same ticket.
    virtual void readData(const std::string& data) = 0;

    // What the message of a failed transfer names.
    virtual std::string description() const;

    void start() override;
    void onDispose() override;

private:
    void request_retryHandler(HttpRequest& request) { request = getRequest(); }
    void request_completeHandler(const URLRequestAction& request);

    unsigned _retryCount;
    Timers::Delay _timeout;
    std::shared_ptr<URLRequestAction> _request;
};
