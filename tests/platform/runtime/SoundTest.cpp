#include "runtime/Disposable.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "runtime/SoundMixer.h"
#include "support/RunUntil.h"
#include "support/soundOf.h"

#include <cstdlib>
#include <gtest/gtest.h>

namespace {

class SoundMixerTest : public testing::Test {
protected:
    std::shared_ptr<SoundChannel> play(std::shared_ptr<const Sound> sound, double start = 0, int repeats = 0) {
        auto channel = _mixer.play(std::move(sound), start, repeats);
        if (channel) {
            channel->endedSignal.addFunction({_listener.lifetime(), [this] { ++_ends; }});
        }
        return channel;
    }

    void advance(double milliseconds) {
        _mixer.advance(milliseconds);
        single<EventLoop>().turn();
    }

    SoundMixer& _mixer = single<SoundMixer>();
    Disposable _listener;
    int _ends = 0;
};

TEST_F(SoundMixerTest, PlaysFromAPositionToTheEnd) {
    EXPECT_FALSE(play(soundOf(100))) << "there is no device";
    _mixer.openWithoutDevice();
    EXPECT_FALSE(play(nullptr));

    const auto once = play(soundOf(100), 40);
    const auto repeated = play(soundOf(100), 0, 2);
    const auto stopped = play(soundOf(100));
    EXPECT_NEAR(once->position(), 40, 0.1);
    advance(50);
    EXPECT_NEAR(once->position(), 90, 0.1);
    EXPECT_EQ(_ends, 0);
    _mixer.advance(60); // both have ended, but nobody knows yet
    stopped->stop();
    EXPECT_EQ(_ends, 0);
    advance(0);
    EXPECT_EQ(_ends, 1);

    EXPECT_NEAR(repeated->position(), 10, 0.1);
    _mixer.muteOutput(true);
    advance(1000);
    EXPECT_NEAR(repeated->position(), 10, 0.1);
    _mixer.muteOutput(false);
    advance(180);
    EXPECT_EQ(_ends, 1);
    advance(20);
    EXPECT_EQ(_ends, 2);
}

TEST_F(SoundMixerTest, KeepsRoomForMusic) {
    _mixer.openWithoutDevice();
    const auto effect = soundOf(100);
    for (std::size_t i = 0; i < SoundMixer::MOST_EFFECTS; ++i) {
        EXPECT_TRUE(play(effect));
    }
    EXPECT_FALSE(play(effect));
    EXPECT_TRUE(play(effect, 0, std::numeric_limits<int>::max()));
    EXPECT_TRUE(play(effect, 50)) << "music that goes on";
    advance(200);
    EXPECT_TRUE(play(effect));
}

// A second of silence as a WAV file, of 8-bit samples for one side.
std::string wavFile() {
    const std::string head("RIFF\x24\x2B\0\0WAVEfmt \x10\0\0\0\x01\0\x01\0\x11\x2B\0\0\x11\x2B\0\0\x01\0\x08\0"
                           "data\x11\x2B\0\0",
        44);
    return head + std::string(11025, '\x80');
}

TEST_F(SoundMixerTest, DecodesForTheDevice) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    EXPECT_EQ(decodeSound(wavFile())->frames(), 0u) << "no device, no samples";
    ASSERT_TRUE(_mixer.open());
    const auto sound = decodeSound(wavFile());
    ASSERT_TRUE(sound);
    EXPECT_NEAR(sound->frames() / Sound::FRAMES_PER_MS, 1000, 1);
    EXPECT_TRUE(decodeSound(wavFile().substr(0, 6000))) << "what is there of it";
    for (const auto& garbage :
        {std::string(), std::string("ID3 and nothing more"), wavFile().substr(0, 20), std::string(5000, '\xFF')}) {
        std::string error;
        EXPECT_FALSE(decodeSound(garbage, &error));
        EXPECT_NE(error, "");
    }

    const auto channel = play(sound, 950);
    EXPECT_TRUE(runUntil([this] { return _ends == 1; }));
}

} // namespace
