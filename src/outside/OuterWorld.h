#pragma once

#include "outside/Friends.h"
#include "outside/GameServer.h"
#include "outside/Servers.h"
#include "outside/Shop.h"
#include "outside/SimulatedLinkState.h"
#include "outside/SocialNetwork.h"
#include "outside/UpdateServer.h"

// A small test world in place of shop, social network and servers, so that all that the game can do can be tried. It
// begins with the first single<OuterWorld>(), before anything is asked of the others. A new part is a new member.
class OuterWorld {
public:
    // Whether a game with this server belongs into the test world. With a real one nothing of it is ever made.
    static bool isMeantBy(const std::string& serverUrl);

    // Takes the places of network, servers, shop and social network.
    OuterWorld();

    // As `./play --trouble` names it: all requests meet it, or, for "dialogs", dialogs offer bad ends too.
    // Throws an Error when there is no such trouble.
    void setTrouble(const std::string& name);
    bool dialogsOfferBadEnds() const { return _dialogsOfferBadEnds; }

    Servers& servers;
    SimulatedLinkState& network;
    Shop& shop;
    GameServer gameServer{servers};
    SocialNetwork& socialNetwork;
    Friends friends{servers, gameServer, socialNetwork};
    UpdateServer updateServer{servers};

private:
    bool _dialogsOfferBadEnds = false;
};
