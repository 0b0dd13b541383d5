/*
 * Plays the friends' part in the test world through act(), which runs at login and every two
 * seconds. For each player the file keeps the time of the next daily lives and a list of answers
 * that wait for their moment. Sending a request only adds to that list; act() carries out what has
 * come due. The due times are server times kept on disk, so a later start can catch up on them.
 */
#include "outside/Friends.h"

#include "outside/GameServer.h"
#include "outside/People.h"
#include "outside/Servers.h"
#include "outside/SocialNetwork.h"
#include "runtime/EventLoop.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace {

// In seconds, as Servers::time() counts.
constexpr double DAY = 24 * 3600;
constexpr double TIME_TO_ANSWER = 60;
constexpr std::size_t DAILY_LIVES = 3;

constexpr auto GIFT = "inventoryItem";
constexpr auto ASK = "requestInventoryItem";
constexpr auto AREA_HELP = "unlockArea";
constexpr auto INVITATION = "inviteFriend";
constexpr auto LIFE = "energy";

bool isSilent(const Person& person) { return person.picture == "tiger.jpg"; }

// Who plays and answers.
std::vector<const Person*> activeFriends() {
    std::vector<const Person*> friends;
    for (const Person& person : people()) {
        if (person.firstLevel > 0 && !isSilent(person)) {
            friends.push_back(&person);
        }
    }
    return friends;
}

} // namespace

Friends::Friends(Servers& servers, GameServer& gameServer, SocialNetwork& network)
    : _servers(servers), _gameServer(gameServer), _network(network), _networkWatch(network.lifetime().watch()),
      _timer(single<EventLoop>().timers(), 2s, Callback<>::to<&Friends::act>(this)) {
    network.loggedInSignal.addFunction<&Friends::act>(this); // before the game reads what waits
    network.requestSentSignal.addFunction<&Friends::network_requestSentHandler>(this);
    _timer.start();
}

void Friends::network_requestSentHandler(const std::vector<const Person*>& receivers, const std::string& data) {
    const JsonTree request = parseJson(data);
    // A missing list is null at first; push_back makes an array of it.
    Json& answers = _file.content()[_network.player()->id]["answers"];
    for (const Person* receiver : receivers) {
        if (!isSilent(*receiver)) {
            answers.push_back({{"at", _servers.time() + TIME_TO_ANSWER}, {"from", receiver->id},
                {"type", JsonView(request)["type"].text()}, {"key", JsonView(request)["key"].text()}});
        }
    }
    _file.save();
}

void Friends::act() {
    // The watch is asked first, because _network is a plain reference and must not be touched once
    // its object is gone.
    const Person* player = _networkWatch.expired() ? nullptr : _network.player();
    if (!player) {
        return;
    }
    Json& plans = _file.content()[player->id];
    // A copy to compare with at the end, so that the file is written only when something has
    // changed and not every two seconds.
    const Json before = plans;
    // The missing time also marks a player who has not been greeted: the greeting comes once, the
    // first daily lives a day later.
    if (!plans.contains("nextLivesAt")) {
        plans["nextLivesAt"] = _servers.time() + DAY;
        greet(*player);
    }
    sendDailyLives(*player, plans);
    Json waiting = Json::array();
    for (const JsonView request : JsonView(plans)["answers"].elements()) {
        if (request["at"].real() > _servers.time()) {
            waiting.push_back(*request.json());
        } else {
            answer(*player, *findPerson(request["from"].text()), request);
        }
    }
    plans["answers"] = waiting;
    if (plans != before) {
        _file.save();
    }
}

void Friends::greet(const Person& player) {
    // Needs eleven active friends: seven send a life and four more send one request each. people()
    // has twelve without the tiger.
    constexpr std::size_t LIVES = 7;
    const auto friends = activeFriends();
    for (std::size_t i = 0; i < LIVES; ++i) {
        send(*friends[i], player, GIFT, LIFE);
    }
    send(*friends[LIVES], player, GIFT, "sameTypeSolverBooster");
    send(*friends[LIVES + 1], player, ASK, LIFE);
    send(*friends[LIVES + 2], player, AREA_HELP, "25");
    send(*friends[LIVES + 3], player, INVITATION, "1");
}

void Friends::sendDailyLives(const Person& player, Json& plans) {
    const auto friends = activeFriends();
    // With twelve friends, next starts at most twelve days back: after 30 days away the loop makes
    // up for about twelve days, not 30.
    const double longAgo = _servers.time() - DAY * static_cast<double>(friends.size()); // each one has sent since
    double next = std::max(JsonView(plans)["nextLivesAt"].real(), longAgo);
    for (; next <= _servers.time(); next += DAY) {
        const auto day = static_cast<std::size_t>(next / DAY);
        for (std::size_t i = 0; i < DAILY_LIVES; ++i) {
            // The number of the day picks the three, so nothing about turns has to be kept. With
            // twelve friends, day 20000 starts at 60000 % 12 = 0 and takes 0, 1 and 2, the next
            // day 3, 4 and 5, and after four days it begins again.
            send(*friends[(day * DAILY_LIVES + i) % friends.size()], player, GIFT, LIFE);
        }
    }
    plans["nextLivesAt"] = next;
}

// The next one of a kind only when the player has taken the last one.
void Friends::send(const Person& sender, const Person& player, const std::string& type, const std::string& key) {
    const std::string data = writeJson({{"type", type}, {"key", key}});
    if (!_network.hasRequest(player, sender, data)) {
        _network.deliver(sender, player, "", data);
    }
}

// The sender here is the friend who received the player's request. A life is returned with a life;
// a gift of another kind fits no branch and gets no answer.
void Friends::answer(const Person& player, const Person& sender, JsonView request) {
    const std::string type = request["type"].text();
    const std::string key = request["key"].text();
    if (type == ASK) {
        send(sender, player, GIFT, key);
    } else if (type == AREA_HELP) {
        _gameServer.acceptRequest(player, sender, type, key);
    } else if (type == INVITATION) {
        _gameServer.join(sender);
    } else if (key == LIFE) {
        send(sender, player, GIFT, LIFE);
    }
}
