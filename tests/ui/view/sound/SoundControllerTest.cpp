/*
 * Checks when sounds and music play, pause and go on, using a mixer without a device and a loop
 * that is moved by hand. Time passes only through wait, so positions can be compared almost to the
 * millisecond. The music lasts ten seconds, which lets a test run past its end.
 */
#include "view/sound/SoundController.h"
#include "display/Screen.h"
#include "model/settings/SettingsModel.h"
#include "runtime/SoundMixer.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/soundOf.h"
#include "view/sound/MusicPlayer.h"

#include <gtest/gtest.h>

namespace {

class SoundControllerTest : public testing::Test {
protected:
    SoundControllerTest() { single<SoundMixer>().openWithoutDevice(); }

    // What is heard goes on with the time.
    void wait(Timers::Delay time) {
        // The mixer moves the positions and the loop runs what is timed, such as fades; both need
        // the same time or they drift apart.
        single<SoundMixer>().advance(time.count());
        _loop.wait(time);
    }

    RecordedLog _log;
    ManualLoop _loop;
    std::shared_ptr<const Sound> _music = soundOf(10'000);
};

TEST_F(SoundControllerTest, FollowsThePlayersSettingsAndKeepsThem) {
    // Needs a controller that has no settings yet. Music plays even then, a sound doesn't.
    EXPECT_FALSE(SoundController::playSound(_music)) << "nobody knows yet whether the player wants it";
    EXPECT_TRUE(SoundController::playMusic(_music));
    SettingsModel settings;
    SoundController::setSettingsModel(settings);
    EXPECT_TRUE(SoundController::playSound(_music));
    EXPECT_FALSE(SoundController::playSound(nullptr));

    EXPECT_FALSE(SoundController::toggleSound());
    EXPECT_FALSE(SoundController::toggleMusic());
    EXPECT_FALSE(SoundController::playSound(_music));
    EXPECT_FALSE(SoundController::playMusic(_music));
    // A new model reads what was stored, so this shows that the switch was kept and not just
    // changed in the first model.
    EXPECT_FALSE(SettingsModel().playSounds());
    EXPECT_FALSE(SettingsModel().playMusic());
    EXPECT_TRUE(SoundController::toggleSound());
    EXPECT_TRUE(SettingsModel().playSounds());
    EXPECT_FALSE(SettingsModel().playMusic());
}

TEST_F(SoundControllerTest, IsSilentInTheBackgroundAndStoresNothing) {
    SettingsModel settings;
    SoundController::setSettingsModel(settings);
    const auto music = SoundController::playMusic(_music);
    wait(1s);
    single<Screen>().deactivatedSignal.call();
    wait(1s);
    // The second in the background doesn't count: the music stays at 1000 ms and reaches 2000, not
    // 3000, after it goes on.
    EXPECT_NEAR(music->position(), 1000, 1);
    EXPECT_TRUE(SettingsModel().playMusic());
    single<Screen>().activatedSignal.call();
    wait(1s);
    EXPECT_NEAR(music->position(), 2000, 1);
}

// The volume rises from 0 at each start and is full within 1.6 s, while the position is kept from
// one start to the next.
TEST_F(SoundControllerTest, TakesMusicUpWhereItWas) {
    MusicPlayer player;
    player.setSound(_music);
    player.start(0.4);
    EXPECT_EQ(player.volume(), 0);
    wait(500ms);
    EXPECT_GT(player.volume(), 0);
    EXPECT_LT(player.volume(), 0.4);
    wait(8s);
    EXPECT_FLOAT_EQ(player.volume(), 0.4);
    player.stop();
    EXPECT_FALSE(player.channel());
    player.start(0.4);
    // 0.5 s and 8 s were played before the stop.
    EXPECT_NEAR(player.channel()->position(), 8500, 1);
    EXPECT_EQ(player.volume(), 0);

    wait(1600ms); // beyond the end
    EXPECT_FLOAT_EQ(player.volume(), 0.4);
    const auto repeating = player.channel();
    // 8.5 + 1.6 + 25 = 35.1 s is three times the ten seconds and 5.1 s more, on the same channel
    // all along.
    wait(25s);
    EXPECT_EQ(player.channel(), repeating);
    EXPECT_NEAR(repeating->position(), 5100, 1);

    // Setting the music again, even the same one, forgets the position and stops the old channel.
    player.setSound(_music);
    player.start(0.4);
    EXPECT_EQ(player.channel()->position(), 0);
    EXPECT_TRUE(repeating->stopped());
}

} // namespace
