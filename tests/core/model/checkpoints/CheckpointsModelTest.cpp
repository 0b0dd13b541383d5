#include "model/checkpoints/CheckpointsModel.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "service/backend/GetCheckpointsAction.h"
#include "service/backend/IMobileBackendService.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>

namespace {

// Stands in for the server.
class Backend : public IMobileBackendService {
public:
    using IMobileBackendService::setReady;

    std::shared_ptr<GetCheckpointsAction> getCheckpoints() override { return performAction<Answer>(checkpoints); }
    std::shared_ptr<AbstractAction> addCheckpoints(const std::set<std::string>& names) override {
        checkpoints.insert(names.begin(), names.end());
        ++calls;
        return nullptr;
    }

    std::set<std::string> checkpoints;
    int calls = 0;

private:
    struct Answer : GetCheckpointsAction {
        explicit Answer(std::set<std::string> checkpoints) { _checkpoints = std::move(checkpoints); }
        void start() override {
            GetCheckpointsAction::start();
            setComplete();
        }
    };
};

class CheckpointsModelTest : public testing::Test {
protected:
    CheckpointsModelTest() {
        run([this] { return _db.ready(); });
        run([stored = _db.perform({_db.checkpoints.addCheckpoint("a"), _db.checkpoints.addCheckpoint("b")})] {
            return stored->complete();
        });
    }
    ~CheckpointsModelTest() override { single<EventLoop>().disposeRunning(); }

    template <class Condition>
    void run(const Condition& condition) {
        EXPECT_TRUE(runUntil(condition));
    }
    std::set<std::string> stored() {
        const auto reading = _db.checkpoints.getCheckpoints();
        run([&] { return reading->complete(); });
        return {reading->records().begin(), reading->records().end()};
    }

    RecordedLog _log;
    DBService _db{std::string(32, 'k')};
};

TEST_F(CheckpointsModelTest, EachSideLearnsWhatTheOtherKnows) {
    for (const bool backendFirst : {false, true}) {
        SCOPED_TRACE(backendFirst);
        Backend backend;
        backend.checkpoints = {"b", "c"};
        if (backendFirst) {
            backend.setReady();
        }
        CheckpointsModel model(_db, &backend);
        EXPECT_EQ(model.ready(), backendFirst);
        run([&] { return model.hasCheckpoint("a"); });
        if (!backendFirst) {
            backend.setReady();
        }
        EXPECT_TRUE(model.hasCheckpoint("c"));
        EXPECT_EQ(backend.checkpoints, (std::set<std::string>{"a", "b", "c"}));
        EXPECT_EQ(stored(), backend.checkpoints);
        EXPECT_EQ(backend.calls, 1);
        run([removal = _db.perform({{"DELETE FROM checkpoints WHERE name = 'c'"}})] { return removal->complete(); });
    }
}

TEST_F(CheckpointsModelTest, LivesWithoutABackend) {
    Backend backend;
    CheckpointsModel model(_db, &backend);
    run([&] { return model.ready(); });
    model.addCheckpoint("d");
    model.addCheckpoint("d");
    EXPECT_TRUE(model.hasCheckpoint("d"));
    EXPECT_EQ(stored(), (std::set<std::string>{"a", "b", "d"}));
    EXPECT_EQ(_log.count("Add checkpoint: d"), 1u);
    backend.setReady();
    EXPECT_TRUE(backend.checkpoints.contains("d")) << "it is told later";
}

} // namespace
