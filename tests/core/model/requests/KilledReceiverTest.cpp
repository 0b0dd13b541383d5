#include "core/ConnectedPlayer.h"
#include "support/KilledGame.h"

#include <algorithm>

namespace {

struct Gifts {
    int taken, waiting;

    bool operator==(const Gifts&) const = default;
    Gifts operator+(const Gifts& change) const { return {taken + change.taken, waiting + change.waiting}; }
};

std::ostream& operator<<(std::ostream& stream, const Gifts& gifts) {
    return stream << gifts.taken << " " << gifts.waiting;
}

std::istream& operator>>(std::istream& stream, Gifts& gifts) { return stream >> gifts.taken >> gifts.waiting; }

// Takes what his friends send him, while the servers lose answers, are silent or down, old lists arrive late, the disk
// is full, and he logs out and in.
class Receiver : public KilledGame<Gifts> {
public:
    explicit Receiver(int pipe) : KilledGame(pipe) { showOldList(); }

private:
    bool ready() override { return _player.ready(); }

    Gifts owned() override {
        return {static_cast<int>(_player.reshuffle.amount()), static_cast<int>(waiting().size())};
    }

    std::vector<ReceivedRequest> waiting() const {
        auto requests = _player.requests.receivedRequests();
        std::erase_if(requests, [this](const ReceivedRequest& request) { return request.type != GIFT; });
        return requests;
    }

    void doSomething() override {
        IRandom& random = single<IRandom>();
        const bool isStoring = _storing && !_storing->complete();
        if (_diskIsFull && isStoring) {
            return; // of several deeds nobody would know which have failed
        }
        auto requests = waiting();
        switch (random.index(10)) {
        case 0:
            if (!isStoring) { // or the next start might know of this one alone
                perform({0, 1}, [&] {
                    _player.deliver(1 + static_cast<int>(random.index(10)), GIFT);
                    return std::shared_ptr<AbstractAction>();
                });
            }
            break;
        case 1:
            if (!requests.empty()) {
                requests.resize(1 + random.index(requests.size()));
                const int count = static_cast<int>(requests.size());
                perform({count, -count}, [&] { return _storing = _player.requests.acceptRequests(requests); });
            }
            break;
        case 2: {
            // Without the list of requests there would be nothing to take, so the network is never silent.
            const bool network = random.index(2) == 0;
            constexpr Trouble TROUBLES[] = {Trouble::LOST, Trouble::DOWN, Trouble::SILENT};
            _player.outside.servers.setTrouble(TROUBLES[random.index(network ? 2 : 3)],
                static_cast<int>(random.index(4)),
                network ? "https://graph.test/" : "https://server.test/requests.json");
            break;
        }
        case 3: // in each life something is stored
            perform({1, 0}, [&] { return _storing = _player.reshuffle.grantFree(1, "questReward"); });
            break;
        case 4:
            showOldList();
            break;
        case 5:
            if (!isStoring) {
                _diskIsFull = !_diskIsFull;
                _player.db.perform({{_diskIsFull ? "PRAGMA max_page_count = 1" : "PRAGMA max_page_count = 10000"}});
            }
            break;
        case 6:
            if (_player.facebook.connected()) {
                _player.outside.socialNetwork.logOut();
            } else {
                _player.outside.socialNetwork.logIn("");
            }
            break;
        default:
            _player.requests.updateReceivedRequests();
        }
    }

    void showOldList() { _player.outside.socialNetwork.oldLists = static_cast<int>(single<IRandom>().index(2)); }

    const RequestType GIFT = RequestType::gift(InventoryItemType::RESHUFFLE_BOOSTER);
    ConnectedPlayer _player;
    std::shared_ptr<AbstractAction> _storing;
    bool _diskIsFull = false; // what needs no further page can still be stored
};

class KilledReceiver : public testing::TestWithParam<int> {};

TEST_P(KilledReceiver, GetsEachGiftOnce) { Receiver::killAgainAndAgain<Receiver>({0, 0}, 20); }

INSTANTIATE_TEST_SUITE_P(Lives, KilledReceiver, testing::Range(0, 2));

} // namespace
