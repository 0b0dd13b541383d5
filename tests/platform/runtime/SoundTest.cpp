/*
 * Checks playing, fading and decoding of sounds. Some tests open the mixer without a device and
 * move its time by hand with advance(), which makes positions exact. Others open it on SDL's dummy
 * driver, since decodeSound() gives no samples before a device is open. Whether a channel is over
 * is read from its reference count: once the mixer drops its pointer, the test holds the last one.
 */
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
        return _mixer.play(std::move(sound), start, repeats);
    }

    // The mixer has let go of it.
    static bool ended(const std::shared_ptr<SoundChannel>& channel) { return channel.use_count() == 1; }

    SoundMixer& _mixer = single<SoundMixer>();
};

TEST_F(SoundMixerTest, PlaysFromAPositionToTheEnd) {
    EXPECT_FALSE(play(soundOf(100))) << "there is no device";
    _mixer.openWithoutDevice();
    EXPECT_FALSE(play(nullptr));

    // Starts at 40 of 100 ms: after 50 ms it is at 90, and the next 60 ms carry it past the end.
    const auto once = play(soundOf(100), 40);
    // Two repeats make three rounds, 300 ms in all. It has played 110 ms before the mute, the
    // muted 1000 ms don't count, and 180 more make 290, so it takes the last 20 to end it.
    const auto repeated = play(soundOf(100), 0, 2);
    const auto stopped = play(soundOf(200));
    EXPECT_NEAR(once->position(), 40, 0.1);
    _mixer.advance(50);
    EXPECT_NEAR(once->position(), 90, 0.1);
    EXPECT_FALSE(ended(once));
    _mixer.advance(60);
    EXPECT_TRUE(ended(once));

    EXPECT_NEAR(repeated->position(), 10, 0.1);
    _mixer.muteOutput(true);
    _mixer.advance(1000);
    EXPECT_NEAR(repeated->position(), 10, 0.1);
    stopped->stop();
    _mixer.muteOutput(false);
    EXPECT_TRUE(ended(stopped)) << "without a last sound";
    _mixer.advance(180);
    EXPECT_FALSE(ended(repeated));
    _mixer.advance(20);
    EXPECT_TRUE(ended(repeated));
}

TEST_F(SoundMixerTest, KeepsRoomForMusic) {
    _mixer.openWithoutDevice();
    const auto effect = soundOf(100);
    // The limit holds for short effects. A sound that repeats or starts in its middle is taken for
    // music and gets a channel even when the effects have used up theirs.
    for (std::size_t i = 0; i < SoundMixer::MOST_EFFECTS; ++i) {
        EXPECT_TRUE(play(effect));
    }
    EXPECT_FALSE(play(effect));
    EXPECT_TRUE(play(effect, 0, std::numeric_limits<int>::max()));
    EXPECT_TRUE(play(effect, 50)) << "music that goes on";
    // Longer than the effects last, so their places are free again.
    _mixer.advance(200);
    EXPECT_TRUE(play(effect));
}

// Cut off, it would click.
TEST(SoundChannelTest, FadesWhenItIsStopped) {
    SoundChannel channel(soundOf(100), 0, 0, 1);
    std::vector<float> samples(100);
    EXPECT_TRUE(channel.mixInto(samples));
    EXPECT_EQ(samples.back(), 1000);
    channel.stop();
    // Cleared, so that the values below come from the fade alone. It falls evenly over the block,
    // from 1000 through 500 to 0.
    samples.assign(samples.size(), 0);
    EXPECT_FALSE(channel.mixInto(samples)) << "and is over";
    EXPECT_NEAR(samples.front(), 1000, 20);
    EXPECT_NEAR(samples[samples.size() / 2], 500, 20);
    EXPECT_NEAR(samples.back(), 0, 20);
}

// Silence as an MP3 file.
std::string mp3File(double seconds) {
    // Integer division gives 38, so a second is 38 frames of 1152 samples, or about 993 ms. A
    // frame has 4 + 413 = 417 bytes.
    constexpr int FRAMES_PER_SECOND = 44100 / 1152;
    std::string file;
    for (int frame = 0; frame < seconds * FRAMES_PER_SECOND; ++frame) {
        file += "\xFF\xFB\x90\x64" + std::string(413, '\0');
    }
    return file;
}

TEST_F(SoundMixerTest, DecodesForTheDevice) {
    // SDL looks at this when audio is opened, so it has to be set before.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    EXPECT_EQ(decodeSound(mp3File(1))->frames(), 0u) << "no device, no samples";
    ASSERT_TRUE(_mixer.open());
    const auto sound = decodeSound(mp3File(1));
    ASSERT_TRUE(sound);
    EXPECT_NEAR(sound->frames() / Sound::FRAMES_PER_MS, 1000, 30);
    // 6000 bytes hold 14 whole frames and a part of the next.
    EXPECT_TRUE(decodeSound(mp3File(1).substr(0, 6000))) << "what is there of it";
    // The last one is well formed but longer than ten minutes, and is refused like the others.
    for (const auto& garbage : {std::string(), std::string("ID3 and nothing more"), std::string(5000, '\xFF'),
             "RIFF\x24\x2B" + std::string(5000, '\x80'), "IMPM" + std::string(3000, '\1'), mp3File(620)}) {
        std::string error;
        EXPECT_FALSE(decodeSound(garbage, &error));
        EXPECT_NE(error, "");
    }

    const auto channel = play(sound, 950);
    EXPECT_TRUE(runUntil([&] { return ended(channel); }));
}

// Unpacked it would take 10 MB for each minute.
TEST_F(SoundMixerTest, DecodesMusicWhileItPlays) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    ASSERT_TRUE(_mixer.open());
    const auto music = decodeSound(mp3File(60));
    ASSERT_TRUE(music);
    EXPECT_TRUE(music->samples.empty());
    // The 60 s are really 2280 frames, about 59.56 s. Three blocks of 5 s from 50 s on lead to 65
    // s, which is about 5.44 s into the repeat, hence the wide tolerance at the end.
    SoundChannel channel(music, 50'000, 1, 1);
    std::vector<float> samples(Sound::SIDES * static_cast<std::size_t>(5000 * Sound::FRAMES_PER_MS));
    EXPECT_TRUE(channel.mixInto(samples));
    EXPECT_NEAR(channel.position(), 55'000, 1);
    EXPECT_TRUE(channel.mixInto(samples) && channel.mixInto(samples)) << "once more from the start";
    EXPECT_NEAR(channel.position(), 5000, 500);
}

} // namespace
