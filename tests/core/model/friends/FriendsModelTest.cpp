#include "core/ConnectedPlayer.h"
#include "model/friends/FriendsLevelHighScoresModel.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {

class FriendsModelTest : public testing::Test, public Disposable {
protected:
    FriendsModelTest() {
        EXPECT_TRUE(runUntil([this] { return _player.ready() && !_friends.gameFriends().empty(); })) << _log.text();
        _friends.gameFriendsChangedDelegate.addFunction({lifetime(), [this] { _changes += "playing "; }});
        _friends.friendsChangedDelegate.addFunction({lifetime(), [this] { _changes += "any "; }});
        _friends.levelFriendsChangedDelegate.addFunction({lifetime(), [this] { _changes += "levels "; }});
    }

    // On their levels, as the server tells them.
    void setFriends(const std::vector<std::pair<int, int>>& levels) {
        std::vector<FriendVO> friends{{"a stranger", 1}};
        for (const auto& [index, level] : levels) {
            friends.push_back({people().at(static_cast<std::size_t>(index)).id, level});
        }
        _friends.setBackendFriends(friends);
    }
    std::string namesAt(int level) const {
        std::string names;
        for (const auto& profile : _friends.getLevelFriends(*LevelId::getLevelIdByLevelGlobalIndex(level))) {
            names += profile->firstName + " ";
        }
        return names;
    }
    // The game server does nothing of that any more. Tells how often it was asked.
    std::shared_ptr<int> refuse(const std::string& gateway, const std::string& action) {
        const auto count = std::make_shared<int>(0);
        _player.outside.servers.answer(std::string(Servers::GAME_SERVER) + gateway, action,
            {lifetime(), [count](const FormFields&, Json& reply) {
                 ++*count;
                 reply["status"] = false;
             }});
        return count;
    }

    RecordedLog _log;
    ManualLoop _loop;
    ConnectedPlayer _player;
    FriendsModel& _friends = _player.friends;
    std::string _changes;
};

TEST_F(FriendsModelTest, FriendsClimbAndLeave) {
    const struct {
        std::vector<std::pair<int, int>> levels;
        std::string atThree, atSeven;
        std::string changes;
    } cases[] = {
        {{{1, 3}, {2, 3}}, "Fuchs Panda ", "", "levels any playing "},
        {{{1, 7}, {2, 3}}, "Panda ", "Fuchs ", "levels "}, {{{1, 7}, {2, 7}}, "", "Fuchs Panda ", "levels "},
        {{{2, 7}}, "", "Panda ", "levels any playing "},
        {{{2, 1000}}, "", "", "levels "}, // behind the last level of this version
    };
    for (const auto& [levels, atThree, atSeven, changes] : cases) {
        _changes.clear();
        setFriends(levels);
        EXPECT_EQ(namesAt(3), atThree);
        EXPECT_EQ(namesAt(7), atSeven);
        EXPECT_EQ(_changes, changes);
    }
    EXPECT_EQ(_friends.gameFriends().size(), 1u);

    const auto refused = refuse("game.json", "invalidateUserFriendsCache");
    _player.facebook.friendsPermissionChangedDelegate.call();
    EXPECT_TRUE(runUntil([&] { return *refused > 0; }));
    _loop.wait(1s);
    EXPECT_EQ(_friends.gameFriends().size(), 1u) << "the list from before is better than none";
}

TEST_F(FriendsModelTest, TheirScoresAreFreshForFiveMinutes) {
    FriendsLevelHighScoresModel scores(*LevelId::getLevelIdByLevelGlobalIndex(0), _player.backend, _friends);
    const auto update = [&] {
        scores.update();
        return runUntil([&] { return scores.updated(); });
    };
    EXPECT_TRUE(scores.outdated());
    EXPECT_TRUE(update());
    EXPECT_EQ(scores.scores().size(), 13u);
    _loop.advance(5min - 1ms);
    EXPECT_TRUE(scores.updated());
    _loop.advance(1ms);
    EXPECT_TRUE(scores.outdated());

    EXPECT_TRUE(update());
    setFriends({{1, 3}});
    EXPECT_TRUE(scores.outdated());
    EXPECT_TRUE(update());
    _player.outside.network.change(false);
    _player.outside.network.change(true);
    EXPECT_TRUE(scores.outdated()) << "much may have happened";

    const auto asked = refuse("ajax.json", "getFriendsScores");
    EXPECT_TRUE(update()) << "nobody waits for a server that refuses";
    EXPECT_EQ(scores.scores().size(), 13u);
    scores.outdatedDelegate.addFunction({lifetime(), [&] { scores.update(); }});
    _loop.advance(5s);
    EXPECT_TRUE(runUntil([&] { return *asked == 2; })) << "who still looks at them goes on asking";
    _player.outside.network.change(false);
    EXPECT_TRUE(update()) << "nobody waits for a server that isn't there";
    EXPECT_EQ(scores.scores().size(), 13u);
    _player.outside.socialNetwork.logOut();
    EXPECT_TRUE(runUntil([&] { return scores.scores().empty(); })) << "the next account may have other friends";
}

} // namespace
