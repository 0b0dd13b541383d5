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
#include "util/disposeObject.h"

// A player who logs in to the social network and the server by himself, and what he and his friends send each other.
struct ConnectedPlayer : PlayersThings {
    ConnectedPlayer() {
        LevelId::updateLevelsGlobalIDs({50});
        facebook.connectedStateChangedDelegate.addFunction({_lifetime, [this] { registerPlayer(); }});
        facebook.appRequestsChangedDelegate.addFunction({_lifetime, [this] { _isListRead = backend.ready(); }});
        outside.socialNetwork.dialogEnd = SocialNetwork::AGREE;
        if (!facebook.connected()) { // else he still is since the last start
            outside.socialNetwork.logIn("");
        }
    }

    bool ready() const { return PlayersThings::ready() && requests.ready() && _isListRead; }

    void deliver(int friendIndex, const RequestType& type) {
        outside.socialNetwork.deliver(people().at(friendIndex), people().front(), "",
            R"({"type":")" + std::string(toString(type.kind)) + R"(","key":")" + type.key + R"("})");
    }

    OuterWorld& outside = enterQuickWorld();
    NetworkState network;
    FacebookService facebookService;
    BackendService backend{std::string(Servers::GAME_SERVER), nullptr, facebookService, network};
    FacebookModel facebook{facebookService, network};
    RequestsModel requests{db, inventory, facebook, backend};
    FriendsModel friends{facebook, backend, requests};

private:
    // The network is asked as soon as the model is there.
    static OuterWorld& enterQuickWorld() {
        single<OuterWorld>().servers.answerTime = 0ms;
        return single<OuterWorld>();
    }

    void registerPlayer() {
        disposeObject(_registration); // it was for the last login
        if (!facebook.connected()) {
            return;
        }
        backend.settings.setUserFacebookId(facebook.playerProfile()->userId);
        _registration = backend.registerUserMobile();
        _registration->triggerOnComplete(_lifetime,
            [this](const RegisterUserMobileBackendAction& action) { friends.setBackendFriends(action.friends()); });
    }

    std::shared_ptr<RegisterUserMobileBackendAction> _registration;
    bool _isListRead = false;
    Lifetime _lifetime;
};
