/*
 * Measures how the map and its popups cope with a few or with thousands of friends, while a
 * network and servers in memory answer for the real ones. enterNetwork() installs these as
 * singles, then Game logs in and turns the event loop until friends, invitable friends and
 * requests have reached the model. That order is needed because Game fetches through the singles
 * as soon as it is built. The times come from the processor clock of this thread and are handed
 * over as manual time.
 */
#include "compareFrames.h"
#include "openScreen.h"
#include "rounds.h"

#include "assets/Assets.h"
#include "bridges/ISocialNetwork.h"
#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "controller/AvatarsController.h"
#include "controller/map/MapController.h"
#include "controller/tutorials/TutorialsController.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "model/ApplicationModel.h"
#include "model/levels/LevelId.h"
#include "runtime/EventLoop.h"
#include "service/ApplicationService.h"
#include "service/fb/actions/GetUsersProfilesFacebookServiceAction.h"
#include "view/ComponentsFactory.h"
#include "view/map/MapView.h"
#include "view/popups/PopupsLayer.h"

#include <ctime>
#include <nlohmann/json.hpp>

namespace {

// How long this thread works for a call, in milliseconds. What else the machine does doesn't count.
template <class Function>
double timeCall(const Function& function) {
    const auto now = [] {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        // Seconds and nanoseconds both become milliseconds: 1 s and 500,000,000 ns give 1500.
        return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
    };
    const double begin = now();
    function();
    return now() - begin;
}

// Starts logged out, and a login succeeds at once, before logIn() returns.
class Network : public ISocialNetwork {
public:
    bool supported() const override { return true; }
    bool loggedIn() const override { return _loggedIn; }
    std::string accessToken() const override { return "secret"; }
    void logIn(const std::string&) override {
        // Set before the signal, so that a listener who asks loggedIn() already hears yes.
        _loggedIn = true;
        loggedInSignal.call();
    }

private:
    bool _loggedIn = false;
};

// All servers of a player with so many friends, as many people to invite, and a message from each of the first ones.
class Servers : public IHttpClient {
public:
    // Turns all answers into text in advance, so that load() only hands them out and building them
    // doesn't count as work of the game.
    explicit Servers(int friends) {
        // With 5000 friends only the first 500 send a message, with 10 friends all of them do.
        constexpr int MOST_MESSAGES = 500;
        Json playing = Json::array();
        Json requests = Json::array();
        for (int i = 0; i < friends; ++i) {
            const std::string id = profile(i)["id"];
            // Levels run from 1 to 192 and start over: friend 191 is at level 192, friend 192 at
            // level 1 again.
            playing.push_back({{"uid", id}, {"level", 1 + i % 192}});
            if (i < MOST_MESSAGES) {
                requests.push_back({{"id", id + "_1"}, {"from", {{"id", id}, {"name", "Anna"}}},
                    {"message", "Anna has sent you a life!"}, {"created_time", "2016-03-14T10:20:30+0000"},
                    {"data", R"({"type":"inventoryItem","key":"energy"})"}});
            }
        }
        // The player is number -1, just below friend 0, and so shares an id with nobody.
        _answers["/me"] = {profile(-1).dump()};
        _answers["/me/permissions"] = {R"({"data":[{"permission":"user_friends","status":"granted"}]})"};
        _answers["/me/friends"] = profiles(0, friends);
        // People to invite are numbered on from the last friend. With 10 friends they are 10 to
        // 19, so the two lists don't overlap.
        _answers["/me/invitable_friends"] = profiles(friends, friends);
        _answers["/me/apprequests"] = {Json{{"data", requests}}.dump()};
        _answers["/ajax.json"] = {Json{{"response", {{"status", true}, {"friends", playing}}}}.dump()};
    }

    double longestTime = 0; // that the game worked on an answer, in milliseconds

    std::unique_ptr<HttpTransfer> load(HttpRequest request, HttpListener listener) override {
        struct Transfer : HttpTransfer {
            Lifetime lifetime;
        };
        auto transfer = std::make_unique<Transfer>();
        // Even without a delay the answer comes from the timers in a turn of the loop, not from
        // within load(), so the caller gets its transfer first. The timer is bound to the lifetime
        // inside that transfer.
        single<EventLoop>().timers().once(0ms, transfer->lifetime, [this, request, listener] {
            for (const auto& [end, pages] : _answers) {
                // None of the keys is the end of another one, so at most one matches and the order
                // of the map doesn't matter. The address must end with the path itself, since
                // paging is read from the form fields.
                if (request.url.ends_with(end)) {
                    // at() throws if a page beyond the last one is asked for.
                    const std::string& answer = pages.at(pageOf(request.fields));
                    // Covers only what the listener does before it returns. Work that it puts off
                    // to later turns isn't in this time.
                    longestTime = std::max(longestTime, timeCall([&] { listener.complete(answer); }));
                    return;
                }
            }
            listener.error("There is no such thing");
        });
        return transfer;
    }

private:
    // Shared with the action that asks for the profiles, so that an offset of twice the limit
    // falls exactly on page 2.
    static constexpr int PAGE = GetUsersProfilesFacebookServiceAction::LIMIT;

    static std::size_t pageOf(const FormFields& fields) {
        // An offset counts people and has to be divided by the page size, while a cursor is
        // already the page number that profiles() wrote. Without either it is the first page.
        const auto offset = fields.find("offset");
        const auto cursor = fields.find("after");
        return offset != fields.end()   ? std::stoul(offset->second) / PAGE
               : cursor != fields.end() ? std::stoul(cursor->second)
                                        : 0;
    }

    static Json profile(int number) {
        constexpr const char* NAMES[] = {"Zoe", "Анна", "Maximilian", "Ayşe", "José", "Ντίνα"};
        // Numbers this large differ by less than a double can tell apart, so the ids have to stay
        // text.
        const std::string id = std::to_string(90071992547409931 + number);
        // One is added so that the player, number -1, takes the first name. From there the names
        // repeat after every sixth person.
        const std::string name = NAMES[(number + 1) % std::size(NAMES)];
        return {{"id", id}, {"first_name", name}, {"last_name", "Miller"}, {"name", name + " Miller"},
            {"picture", {{"data", {{"height", 400}, {"is_silhouette", false}, {"width", 400},
                                      {"url", "https://pictures.test/" + std::string(150, 'x') + id}}}}}};
    }

    // The last page isn't full.
    static std::vector<std::string> profiles(int first, int count) {
        std::vector<std::string> pages;
        // The comparison includes count, so a list that fills its pages exactly ends with an empty
        // one. Were a page 100 long, 200 people would give pages of 100, 100 and 0, and no people
        // at all would still give one empty page.
        for (int begin = 0; begin <= count; begin += PAGE) {
            Json list = Json::array();
            for (int i = begin; i < std::min(begin + PAGE, count); ++i) {
                list.push_back(profile(first + i));
            }
            Json page{{"data", list}};
            if (begin + PAGE <= count) {
                // This page isn't in the list yet, so its size plus one is the number of the next
                // page: the first page says "1", which pageOf() reads back as it is.
                page["paging"] = {{"next", "there"}, {"cursors", {{"after", std::to_string(pages.size() + 1)}}}};
            }
            pages.push_back(page.dump());
        }
        return pages;
    }

    std::map<std::string, std::vector<std::string>> _answers; // by the ends of their addresses, page by page
};

// A player on the map, who has just connected.
struct Game {
    // Brings the player all the way to a map with friends on it. Loading goes on in turns of the
    // event loop, so every wait here has to keep turning it.
    explicit Game(int friends) {
        run.readPackagedData();
        while (!run.ready()) {
            single<EventLoop>().turn();
        }
        // Built only now because the map needs a run that is ready. That is why the member is
        // optional.
        map.emplace(run, factory, tutorials, Callback<>(), Callback<LevelModel&>());
        map->prepare();
        while (!map->view()) {
            single<EventLoop>().turn();
        }
        const Stage& stage = single<Screen>().stage();
        map->view()->setSize(stage.width(), stage.height());
        single<Screen>().stage().addChild(map->view());
        single<Screen>().stage().addChild(PopupsLayer::getInstance());
        // Logs in after the map is on the stage, so that the answers meet a view that is already
        // shown.
        single<ISocialNetwork>().logIn("");
        const auto count = static_cast<std::size_t>(friends);
        // Friends have to be at least one: without any there would be no requests either, and this
        // loop waits for the first.
        while (run.friends.gameFriends().size() < count || run.friends.invitableFriends().size() < count ||
               run.friends.requests().empty()) {
            single<EventLoop>().turn();
        }
    }
    // The popups layer is a shared instance and not a member, so it is taken off and emptied by
    // hand. All this happens while the run and the map still exist.
    ~Game() {
        PopupsLayer::getInstance()->removeFromParent(false);
        PopupsLayer::getInstance()->reset();
        map->view()->removeFromParent();
        single<EventLoop>().disposeRunning(); // requests refer to the run
    }

    // Each member may refer to those above it, so the order must stay: run needs services, factory
    // needs run, and tutorials needs run and its layer.
    ApplicationService services{{.backendServerUrl = "https://server.test/"}, {.deviceSeed = 0.5}};
    ApplicationModel run{services};
    AvatarsController avatars{run.facebook};
    ComponentsFactory factory{run};
    std::shared_ptr<UIElement> tutorialsLayer = create<UIElement>();
    TutorialsController tutorials{run.checkpoints, run.levels, run.config.inventoryItemsLocks, *tutorialsLayer};
    std::optional<MapController> map;
};

// The returned servers belong to the single, so the reference holds only until that is replaced or
// disposed of. The cast relies on the line before it.
Servers& enterNetwork(int friends) {
    setSingle<ISocialNetwork>(std::make_unique<Network>());
    setSingle<IHttpClient>(std::make_unique<Servers>(friends));
    return static_cast<Servers&>(single<IHttpClient>());
}

// The longest that the game is busy while it hears of the player's friends.
void readFriends(benchmark::State& state) {
    openScreen();
    for (auto _ : state) {
        // New servers in each round start again with a longest time of zero, and a new network is
        // logged out again. The game of the round before is gone by then.
        Servers& servers = enterNetwork(static_cast<int>(state.range(0)));
        const Game game(static_cast<int>(state.range(0)));
        // The library expects seconds, so 12 ms are passed on as 0.012.
        state.SetIterationTime(servers.longestTime / 1000);
    }
    disposeSingles();
}
BENCHMARK(readFriends)->Arg(10)->Arg(5000)->Iterations(rounds(5))->UseManualTime()->Unit(benchmark::kMillisecond);

// The longest frame in which an area of the map comes into sight.
void showAreas(benchmark::State& state) {
    openScreen();
    {
        const auto friends = static_cast<int>(state.range(0));
        enterNetwork(friends);
        Game game(friends);
        timeNextFrame(); // the first one hands all pictures to the graphics driver
        for (auto _ : state) {
            double longest = 0;
            for (int i = 0; i < game.run.levels.areasCount(); ++i) {
                const LevelModel& level = game.run.levels.getArea(i)->firstLevel();
                // Moving the map and drawing the next frame are timed together, so work counts
                // whether the view does it at once or leaves it to the frame.
                longest = std::max(longest, timeCall([&] {
                    game.map->view()->focusOnLevel(level);
                    timeNextFrame();
                }));
            }
            state.SetIterationTime(longest / 1000);
        }
    }
    disposeSingles();
}
BENCHMARK(showAreas)->Arg(10)->Arg(5000)->Iterations(rounds(5))->UseManualTime()->Unit(benchmark::kMillisecond);

// The frame that opens a popup.
void openFriendsPopup(benchmark::State& state, std::shared_ptr<AbstractPopup> (*createPopup)(Game& game)) {
    // The popup comes from a plain function pointer, which the lambdas of POPUP can turn into
    // because they capture nothing.
    openScreen();
    {
        const auto friends = static_cast<int>(state.range(0));
        enterNetwork(friends);
        Game game(friends);
        const auto& popups = PopupsLayer::getInstance();
        timeNextFrame(); // the first one hands all pictures to the graphics driver
        for (auto _ : state) {
            const double time = timeCall([&] {
                // Creating the popup, adding it and drawing it all count. Removing it comes after
                // the clock has been read, so each round starts with an empty layer and pays only
                // for opening.
                popups->add(createPopup(game));
                timeNextFrame();
            });
            state.SetIterationTime(time / 1000);
            popups->reset();
        }
    }
    disposeSingles();
}
// Registers one popup under its name with 10 and with 5000 friends. The second argument is pasted
// behind "game.factory.", so it has to be a call of a ComponentsFactory method.
#define POPUP(NAME, POPUP)                                                                                           \
    BENCHMARK_CAPTURE(openFriendsPopup, NAME, [](Game& game) { return game.factory.POPUP; })                         \
        ->Arg(10)                                                                                                    \
        ->Arg(5000)                                                                                                  \
        ->Iterations(rounds(20))                                                                                     \
        ->UseManualTime()                                                                                            \
        ->Unit(benchmark::kMillisecond)
POPUP(ask, getSendOrAskInventoryItemPopup(InventoryItemType::ENERGY, false));
POPUP(send, getSendInventoryItemCompactPopup(InventoryItemType::ENERGY));
POPUP(invite, getInviteFriendsPopup());
POPUP(messages, getMessagesPopup());

} // namespace
