#pragma once

#include "core/PlayersThings.h"
#include "model/facebook/FacebookModel.h"
#include "model/friends/FriendsModel.h"
#include "model/levels/LevelId.h"
#include "model/requests/RequestsModel.h"
#include "outside/OuterWorld.h"
#include "outside/People.h"
#include "service/backend/BackendService.h"
#include "service/backend/RegisterUserMobileBackendAction.h"
#include "service/network/NetworkState.h"

// A player who logs in to the social network and the server by himself, and what he and his friends send each other.
struct ConnectedPlayer : PlayersThings {
    ConnectedPlayer() {
        LevelId::updateLevelsGlobalIDs({50});
        facebook.connectedStateChangedDelegate.addFunction({_lifetime, [this] { registerPlayer(); }});
        facebook.appRequestsChangedDelegate.addFunction({_lifetime, [this] { _isListRead = backend.ready(); }});
        outside.servers.answerTime = 0ms;
        outside.socialNetwork.dialogEnd = SocialNetwork::AGREE;
        outside.socialNetwork.logIn("");
    }

    bool ready() const { return PlayersThings::ready() && _isListRead; }

    void deliver(int friendIndex, const RequestType& type) {
        outside.socialNetwork.deliver(people().at(friendIndex), people().front(), "",
            R"({"type":")" + std::string(toString(type.kind)) + R"(","key":")" + type.key + R"("})");
    }

    OuterWorld& outside = single<OuterWorld>();
    NetworkState network;
    FacebookService facebookService;
    BackendService backend{std::string(Servers::GAME_SERVER), nullptr, facebookService, network};
    FacebookModel facebook{facebookService, network};
    RequestsModel requests{db, inventory, facebook, backend};
    FriendsModel friends{facebook, backend, requests};

private:
    void registerPlayer() {
        if (!facebook.connected()) {
            return;
        }
        backend.settings.setUserFacebookId(facebook.playerProfile()->userId);
        backend.registerUserMobile()->triggerOnComplete(_lifetime,
            [this](const RegisterUserMobileBackendAction& action) { friends.setBackendFriends(action.friends()); });
    }

    bool _isListRead = false;
    Lifetime _lifetime;
};
