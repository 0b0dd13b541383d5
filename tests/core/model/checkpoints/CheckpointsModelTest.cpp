#include "model/checkpoints/CheckpointsModel.h"
#include "outside/OuterWorld.h"
#include "service/backend/BackendService.h"
#include "service/backend/RegisterUserMobileBackendAction.h"
#include "service/fb/FacebookService.h"
#include "service/network/NetworkState.h"
#include "support/LoggedInPlayer.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>

namespace {

using Names = std::set<std::string>;

class CheckpointsModelTest : public testing::Test {
protected:
    CheckpointsModelTest() {
        single<OuterWorld>().servers.answerTime = 0ms;
        LoggedInPlayer::enter();
        _backend.emplace("https://server.test/", nullptr, _facebook, _network);
        run([this] { return _db.ready(); });
        finish(_db.perform({_db.checkpoints.addCheckpoint("a"), _db.checkpoints.addCheckpoint("b")}));
    }
    ~CheckpointsModelTest() override { single<EventLoop>().disposeRunning(); }

    template <class Condition>
    void run(const Condition& condition) {
        EXPECT_TRUE(runUntil(condition));
    }

    Names stored() {
        const auto reading = finish(_db.checkpoints.getCheckpoints());
        return {reading->records().begin(), reading->records().end()};
    }
    Names onServer() { return finish(_backend->checkpoints.getCheckpoints())->checkpoints(); }

    RecordedLog _log;
    DBService _db{std::string(32, 'k')};
    FacebookService _facebook;
    NetworkState _network;
    std::optional<BackendService> _backend;
};

TEST_F(CheckpointsModelTest, EachSideLearnsWhatTheOtherKnows) {
    for (const bool backendFirst : {false, true}) {
        SCOPED_TRACE(backendFirst);
        _backend.emplace("https://server.test/", nullptr, _facebook, _network);
        finish(_backend->registerUserMobile());
        finish(_backend->checkpoints.addCheckpoints({"b", "c"}));
        if (!backendFirst) {
            _backend.emplace("https://server.test/", nullptr, _facebook, _network);
        }
        CheckpointsModel model(_db, &*_backend);
        run([&] { return model.hasCheckpoint("a"); });
        if (!backendFirst) {
            finish(_backend->registerUserMobile());
        }
        run([&] { return model.hasCheckpoint("c"); });
        EXPECT_EQ(onServer(), (Names{"a", "b", "c"}));
        run([&] { return stored() == Names{"a", "b", "c"}; });
        finish(_db.perform({{"DELETE FROM checkpoints WHERE name = 'c'"}}));
    }
}

TEST_F(CheckpointsModelTest, LivesWithoutABackend) {
    CheckpointsModel model(_db, &*_backend);
    run([&] { return model.ready(); });
    model.addCheckpoint("d");
    model.addCheckpoint("d");
    EXPECT_TRUE(model.hasCheckpoint("d"));
    EXPECT_EQ(stored(), (Names{"a", "b", "d"}));
    EXPECT_EQ(_log.count("Add checkpoint: d"), 1u);
    finish(_backend->registerUserMobile());
    run([&] { return onServer().contains("d"); }); // it is told later
}

} // namespace
