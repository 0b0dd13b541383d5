#pragma once

#include "outside/KeptFile.h"
#include "runtime/Disposable.h"
#include "runtime/RepeatingTimer.h"

class GameServer;
class Servers;
class SocialNetwork;
struct Person;

// What the player's friends do: they greet him, some send him lives each day, and all but the tiger answer a minute
// after he has sent them something. What falls into the time when the game was closed, they do at its next start.
class Friends : public Disposable {
public:
    Friends(Servers& servers, GameServer& gameServer, SocialNetwork& network);

private:
    void network_requestSentHandler(const std::vector<const Person*>& receivers, const std::string& data);
    void act();

    void greet(const Person& player);
    void sendDailyLives(const Person& player, Json& plans);
    void send(const Person& sender, const Person& player, const std::string& type, const std::string& key);
    void answer(const Person& player, const Person& sender, JsonView request);

    Servers& _servers;
    GameServer& _gameServer;
    SocialNetwork& _network;
    Lifetime::Watch _networkWatch; // tests put another network into its place
    KeptFile _file{"friends"}; // by the players' ids
    RepeatingTimer _timer;
};
