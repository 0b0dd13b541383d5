/*
 * Checks when a property becomes visible, that it survives a restart, and what is shown after a
 * failed write. A restart replaces both the model and its database, and waits until the model is
 * ready again.
 */
#include "model/properties/PropertiesModel.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>

namespace {

class PropertiesModelTest : public testing::Test, public Disposable {
protected:
    PropertiesModelTest() { start(); }
    ~PropertiesModelTest() override { single<EventLoop>().disposeRunning(); }

    void start() {
        // The model was built on the database, so it has to go first.
        _properties.reset();
        _db.reset();
        _db.emplace(std::string(32, 'k'));
        _properties.emplace(*_db);
        EXPECT_TRUE(runUntil([this] { return _properties->ready(); }));
    }

    RecordedLog _log;
    std::optional<DBService> _db;
    std::optional<PropertiesModel> _properties;
};

TEST_F(PropertiesModelTest, ReadsWhatIsStored) {
    EXPECT_EQ(_properties->getProperty("uuid"), std::nullopt);
    const auto action = _properties->setProperty("uuid", "007");
    // Without the third argument the new value is seen only once it is stored.
    EXPECT_EQ(_properties->getProperty("uuid"), std::nullopt);
    finish(action);
    EXPECT_EQ(_properties->getProperty("uuid"), "007");
    start();
    EXPECT_EQ(_properties->getProperty("uuid"), "007");
}

TEST_F(PropertiesModelTest, ReturnsToTheStoredValueWhenWritesFail) {
    _properties->setProperty("status", "old");
    // Makes SQLite refuse each insert of a value that begins with "refused".
    _db->perform({{"CREATE TEMP TRIGGER refusal BEFORE INSERT ON properties WHEN NEW.value LIKE 'refused%' "
                   "BEGIN SELECT RAISE(ABORT, 'no'); END"}});
    // The value "new" is stored in each order, so it must remain. In the last one, refused2 has to
    // return to it and not to refused1, which was never stored.
    const std::vector<std::string> orders[] = {
        {"refused", "new"}, {"new", "refused"}, {"new", "refused1", "refused2"}};
    for (const auto& values : orders) {
        std::shared_ptr<AbstractAction> last;
        for (const std::string& value : values) {
            last = _properties->setProperty("status", value, true);
            EXPECT_EQ(_properties->getProperty("status"), value);
            if (value != values.back()) {
                // The end of an earlier write, failed or not, must not bring back an older value
                // while the latest is under way.
                last->triggerOnComplete(lifetime(),
                    [&] { EXPECT_EQ(_properties->getProperty("status"), values.back()) << "it is on its way"; });
            }
        }
        finish(last);
        EXPECT_EQ(_properties->getProperty("status"), "new");
        // Gives the next order the same stored value to begin with.
        finish(_properties->setProperty("status", "old"));
    }
}

} // namespace
