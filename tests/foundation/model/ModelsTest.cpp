/*
 * Checks when models call those who wait for them: once they are ready, when their data is
 * fetched, fails to come or expires, and when the game returns from the background. Each callback
 * adds a letter to one string, so that the string tells both the number of calls and their order.
 * ManualLoop moves the time, and ManualAction stands for a fetch that the test ends itself.
 */
#include "model/AbstractDataModel.h"
#include "model/AbstractDelayedModel.h"
#include "support/ManualAction.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "util/ActiveExecuteHelper.h"

#include <gtest/gtest.h>

namespace {

struct LevelsModel : AbstractDelayedModel {
    using AbstractDelayedModel::reportErrorIfNotReady;
    using AbstractDelayedModel::setReady;
};

struct VersionsModel : AbstractDataModel {
    using AbstractDataModel::AbstractDataModel;
    // Keeps the newest fetch within reach of the test, which has to complete it by hand. The next
    // update replaces it.
    std::shared_ptr<AbstractAction> performUpdateAction() override { return fetch = performAction<ManualAction>(); }
    std::shared_ptr<ManualAction> fetch;
};

class ModelsTest : public testing::Test, public Disposable {
public:
    // Public because the test bodies belong to derived classes, and these may not form
    // &ModelsTest::rebuild from a protected member.
    void rebuild() { _calls += 'r'; }

protected:
    auto note(char letter) {
        return [this, letter] { _calls += letter; };
    }

    ManualLoop _loop;
    RecordedLog _log;
    std::string _calls;
};

TEST_F(ModelsTest, CallWhenReadyCallsOnce) {
    LevelsModel model;
    EXPECT_TRUE(model.reportErrorIfNotReady("unlock"));
    EXPECT_EQ(_log.count("ERROR [LevelsModel] Can't perform unlock! Not ready!"), 1u);

    // The inner callback is registered while the outer one runs, and must be neither lost nor
    // called twice.
    model.callWhenReady({lifetime(), [&] {
                             _calls += 'a';
                             model.callWhenReady({lifetime(), note('b')});
                         }});
    EXPECT_EQ(_calls, "");
    model.setReady();
    model.setReady();
    EXPECT_EQ(_calls, "ab");
    EXPECT_EQ(_log.count("WARN [LevelsModel] Already ready!"), 1u);
    EXPECT_FALSE(model.reportErrorIfNotReady("unlock"));

    model.dispose();
    model.callWhenReady({lifetime(), note('c')});
    EXPECT_EQ(_calls, "ab");
}

TEST_F(ModelsTest, ALatchKeepsWhoWaitsForTheNextTime) {
    EmptyReadyDelegate latch;
    // Resetting from within a callback opens a new round: c still belongs to the old one, while b
    // waits for the second setAsReady().
    latch.callWhenReady({lifetime(), [&] {
                             _calls += 'a';
                             latch.reset();
                             latch.callWhenReady({lifetime(), note('b')});
                         }});
    latch.callWhenReady({lifetime(), note('c')});
    latch.setAsReady();
    EXPECT_EQ(_calls, "ac");
    latch.setAsReady();
    EXPECT_EQ(_calls, "acb");
}

TEST_F(ModelsTest, WorkWaitsWhileTheGameIsInTheBackground) {
    auto& helper = single<ActiveExecuteHelper>();
    const auto callTwice = [&] {
        helper.call<&ModelsTest::rebuild>(this);
        helper.call<&ModelsTest::rebuild>(this);
    };
    callTwice();
    EXPECT_EQ(_calls, "rr");
    helper.deactivate();
    // Two calls in the background shrink to one on activation, so "rr" grows by a single r. After
    // release(), the pending call isn't made at all.
    callTwice();
    helper.activate();
    EXPECT_EQ(_calls, "rrr");
    helper.deactivate();
    callTwice();
    helper.release();
    EXPECT_EQ(_calls, "rrr");
}

// The data lasts 2 s. Fetched at 0 s and again at 1.5 s, it is still good at 3 s and expires at
// 3.5 s. The failed fetch at 3 s neither spoils it nor prolongs it. The second success adds no
// "u", because the data was not outdated in between.
TEST_F(ModelsTest, FetchedDataExpires) {
    VersionsModel model(2);
    model.updatedDelegate.addFunction({lifetime(), note('u')});
    model.outdatedDelegate.addFunction({lifetime(), note('o')});
    model.updateFailedDelegate.addFunction({lifetime(), note('f')});

    const auto first = model.update();
    EXPECT_EQ(model.update(), first) << "one fetch for all who ask";
    model.fetch->setComplete();
    _loop.advance(1500ms);
    EXPECT_NE(model.update(), first);
    model.fetch->setComplete();
    EXPECT_EQ(_calls, "u");
    _loop.advance(1500ms);
    EXPECT_TRUE(model.updated()) << "the second fetch has restarted the time";

    model.update();
    model.fetch->setComplete(false, "offline");
    EXPECT_TRUE(model.updated());
    EXPECT_EQ(_log.count("Update action failed! offline"), 1u);
    _loop.advance(500ms);
    EXPECT_FALSE(model.updated());
    EXPECT_EQ(_calls, "ufo");

    model.update();
    model.dispose();
    EXPECT_TRUE(model.fetch->disposed());
}

} // namespace
