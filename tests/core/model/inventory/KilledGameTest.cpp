#include "support/KilledGame.h"
#include "core/PlayersThings.h"

#include <functional>

// For thousands of lives:
//     build/dev/tests/core_tests --gtest_filter='*KilledPlayer.*' --gtest_repeat=50

namespace {

struct Things {
    int coins, boosters, lives;
    int help; // to open an area

    bool operator==(const Things&) const = default;
    Things operator+(const Things& change) const {
        return {coins + change.coins, boosters + change.boosters, lives + change.lives, help + change.help};
    }
};

std::ostream& operator<<(std::ostream& stream, const Things& things) {
    return stream << things.coins << " " << things.boosters << " " << things.lives << " " << things.help;
}

std::istream& operator>>(std::istream& stream, Things& things) {
    return stream >> things.coins >> things.boosters >> things.lives >> things.help;
}

// Earns, buys and uses things.
class Player : public KilledGame<Things> {
public:
    using KilledGame::KilledGame;

private:
    bool ready() override { return _things.ready(); }

    Things owned() override {
        return {static_cast<int>(_things.currency.amount()), static_cast<int>(_things.reshuffle.amount()),
            static_cast<int>(_things.energy.amount()), static_cast<int>(lock().purchasedCount)};
    }
    const SocialActionVO& lock() { return _things.socialActions.getSocialAction("areaUnlock", "28"); }

    void doSomething() override {
        const auto [coins, boosters, lives, help] = owned();
        const int gift = 1 + static_cast<int>(single<IRandom>().index(40));
        const int missingLives = 5 - lives;
        const auto& offer = _things.reshuffle.purchaseOffers().back();
        const struct {
            bool possible;
            Things change;
            std::function<std::shared_ptr<AbstractAction>()> act;
        } deeds[] = {
            {true, {gift, 0, 0}, [&] { return _things.currency.update(gift, false); }},
            {true, {0, gift, 0}, [&] { return _things.reshuffle.grantFree(gift, "questReward"); }},
            {boosters > 0, {0, -1, 0}, [&] { return _things.reshuffle.consume(); }},
            {coins >= 57, {-57, 3, 0}, [&] { return _things.reshuffle.purchase(offer); }},
            {coins >= 80 && missingLives > 0, {-80, 0, missingLives},
                [&] { return _things.inventory.refillEnergy(); }},
            {lives > 0, {0, 0, -1}, [&] { return _things.energy.consume(), nullptr; }},
            {coins >= 60, {-60, 0, 0, 1},
                [&] { return _things.socialActions.purchaseSocialAction(lock(), help + 1, 60); }},
            {true, {}, [&] { return _things.socialActions.startSocialAction(lock()); }},
            {true, {1, gift, 0},
                [&] {
                    const auto amount = static_cast<std::uint32_t>(gift);
                    return _things.inventory.grant(
                        {.coins = 1, .items = {{InventoryItemType::RESHUFFLE_BOOSTER, amount}}}, "dailyReward");
                }},
        };
        const auto& deed = deeds[single<IRandom>().index(std::size(deeds))];
        if (deed.possible) {
            perform(deed.change, deed.act);
        }
    }

    PlayersThings _things;
};

// Several at a time: most of a life is the game's start.
class KilledPlayer : public testing::TestWithParam<int> {};

TEST_P(KilledPlayer, LosesNothingAndGetsNothingForFree) { Player::killAgainAndAgain<Player>({100, 0, 5, 0}, 25); }

INSTANTIATE_TEST_SUITE_P(Lives, KilledPlayer, testing::Range(0, 4));

} // namespace
