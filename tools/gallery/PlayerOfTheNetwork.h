/*
 * Sets up a whole application against the test network. The members are built in the order they
 * are declared: the network is reset first, then come the services, the model and what is made
 * from the model. Only then does the constructor log in, if it is asked to, and it waits until the
 * data has arrived.
 */
#pragma once

#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "controller/AvatarsController.h"
#include "model/ApplicationModel.h"
#include "outside/OuterWorld.h"
#include "service/ApplicationService.h"
#include "turnUntil.h"
#include "view/ComponentsFactory.h"

// Somebody who has logged in to the test network, or hasn't.
struct PlayerOfTheNetwork {
    using Login = std::optional<SocialNetwork::DialogEnd>;

    explicit PlayerOfTheNetwork(Login login) {
        model.readPackagedData();
        turnUntil([this] { return model.ready(); });
        if (login) {
            // Must be set before connect(), whose login dialog ends with it.
            network.dialogEnd = login;
            model.facebook.connect();
            turnUntil([this] { return model.facebook.playerProfile() && !model.facebook.isUpdating(); });
        }
        // An empty login is unequal too, so only a player who agreed asks for both lists and waits
        // for them.
        if (login == SocialNetwork::AGREE) {
            model.facebook.getFriends();
            model.facebook.getInvitableFriends();
            turnUntil([this] { return model.facebook.friendsReady() && model.facebook.invitableFriendsReady(); });
        }
    }

    SocialNetwork& network = enterWithoutLogin();
    ApplicationService services{{.backendServerUrl = std::string(Servers::GAME_SERVER)}, FirstLaunch()};
    ApplicationModel model{services};
    AvatarsController avatars{model.facebook};
    ComponentsFactory factory{model};

private:
    static SocialNetwork& enterWithoutLogin() {
        // The servers are shared by the pages, and another one may have left a much longer time
        // here.
        single<OuterWorld>().servers.answerTime = 1ms;
        single<OuterWorld>().socialNetwork.logOut();
        return single<OuterWorld>().socialNetwork;
    }
};
