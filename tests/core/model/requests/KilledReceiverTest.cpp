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

// Takes what his friends send him, while the servers lose answers, are silent or down.
class Receiver : public KilledGame<Gifts> {
public:
    using KilledGame::KilledGame;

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
        auto requests = waiting();
        switch (random.index(6)) {
        case 0:
            if (!_storing || _storing->complete()) { // or the next start might know of this one alone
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
        default:
            _player.requests.updateReceivedRequests();
        }
    }

    const RequestType GIFT = RequestType::gift(InventoryItemType::RESHUFFLE_BOOSTER);
    ConnectedPlayer _player;
    std::shared_ptr<AbstractAction> _storing;
};

class KilledReceiver : public testing::TestWithParam<int> {};

TEST_P(KilledReceiver, GetsEachGiftOnce) { Receiver::killAgainAndAgain<Receiver>({0, 0}, 20); }

INSTANTIATE_TEST_SUITE_P(Lives, KilledReceiver, testing::Range(0, 2));

} // namespace
