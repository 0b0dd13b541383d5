#include "service/fb/actions/AbstractFacebookServiceAction.h"

#include "util/tickets/TicketsProvidersFactory.h"

namespace {

const std::string BASE_URL = "https://" FACEBOOK_GRAPH_HOST "/v2.8/";

// All runs of the game share them: a provider is there for good. Its priority is that of the game's own server, so that
// neither of the two waits while the other one is silent.
struct FacebookTickets {
    TicketsProvider& provider = single<TicketsProvidersFactory>().getTicketsProvider(5, TicketsProviderPriority::MAX);
};

} // namespace

AbstractFacebookServiceAction::AbstractFacebookServiceAction(std::string path, std::string accessToken)
    : AbstractRemoteAction(&single<FacebookTickets>().provider), _path(std::move(path)),
      _accessToken(std::move(accessToken)) {}

void AbstractFacebookServiceAction::cancel() {
    const auto kept = shared_from_this();
    setComplete(false, "The player has logged out.");
    dispose();
}

HttpRequest AbstractFacebookServiceAction::getRequest() const {
    return {.url = BASE_URL + _path, .fields = {{"access_token", _accessToken}}};
}

void AbstractFacebookServiceAction::readData(const std::string& data) {
    const JsonTree reply = parseJson(data);
    if (reply && !JsonView(reply)["error"].present() && readReply(reply)) {
        proceed();
    } else {
        setComplete(false, "Can't perform " + description() + ": the answer makes no sense.");
    }
}
