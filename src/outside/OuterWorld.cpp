/*
 * Puts test versions in place of the singles for HTTP, link state, billing and social network.
 * Each helper hands its object over with setSingle and reads it back through the interface, so the
 * single owns it and the world holds only a reference.
 */
#include "outside/OuterWorld.h"

#include "runtime/Error.h"

#include <limits>

namespace {

Servers& takePlaceOfServers() {
    setSingle<IHttpClient>(std::make_unique<Servers>());
    return static_cast<Servers&>(single<IHttpClient>());
}

SimulatedLinkState& takePlaceOfNetwork() {
    auto link = std::make_unique<SimulatedLinkState>();
    link->change(true);
    setSingle<ILinkState>(std::move(link));
    return static_cast<SimulatedLinkState&>(single<ILinkState>());
}

Shop& takePlaceOfShop(Servers& servers) {
    setSingle<IBilling>(std::make_unique<Shop>(servers));
    return static_cast<Shop&>(single<IBilling>());
}

SocialNetwork& takePlaceOfSocialNetwork(Servers& servers, GameServer& gameServer) {
    setSingle<ISocialNetwork>(std::make_unique<SocialNetwork>(servers, gameServer));
    return static_cast<SocialNetwork&>(single<ISocialNetwork>());
}

} // namespace

bool OuterWorld::isMeantBy(const std::string& serverUrl) { return serverUrl.starts_with(Servers::GAME_SERVER); }

// Members are made in the order of their declaration: gameServer stands before socialNetwork in
// the class and is therefore ready when it is passed on here.
OuterWorld::OuterWorld()
    : servers(takePlaceOfServers()), network(takePlaceOfNetwork()), shop(takePlaceOfShop(servers)),
      socialNetwork(takePlaceOfSocialNetwork(servers, gameServer)) {}

void OuterWorld::setTrouble(const std::string& name) {
    if (name == "dialogs") {
        _dialogsOfferBadEnds = true;
    } else if (const auto trouble = enumByName<Trouble>(name)) {
        // The largest count there is, so that the trouble outlasts the run.
        servers.setTrouble(*trouble, std::numeric_limits<int>::max());
    } else {
        throw Error(
            "There is no trouble called " + name + ". Try slow, silent, down, wrong, maintenance, lost or dialogs.");
    }
}
