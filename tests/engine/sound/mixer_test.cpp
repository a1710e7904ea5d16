/*
 * Plays sine tones of known loudness through a Mixer and measures what comes out, without an audio
 * device. Room sounds are mostly panned left and effects right, so that one buffer shows the level
 * of both. The tests check that effects keep their level when alone, that many together stay
 * within 6 LU of the room, and that no change causes a jump in the samples.
 */
#include "engine/sound/mixer.h"

#include "engine/maths/vectors.h"

#include <gtest/gtest.h>

namespace engine {

namespace {

constexpr float RoomLufs = -26, EffectLufs = -23;
constexpr float LoudestLufs = RoomLufs + 6;

// Returns a sine. Below 500 Hz the ear's weighting hardly matters, so the tests measure without it.
std::shared_ptr<const Waveform> Tone(int hertz, float lufs, float seconds) {
    constexpr int rate = 8000;
    // A sine's mean square is half its squared peak, so the power is doubled before the root.
    // 32768 scales it to 16-bit samples.
    const float amplitude = 32768 * std::sqrt(2 * PowerOf(lufs));
    std::vector<int16_t> samples;
    // The remainder keeps the phase within one period while it is still an integer, so the sine
    // stays precise in long tones.
    for (int i = 0; i < static_cast<int>(seconds * rate); i++)
        samples.push_back(
            static_cast<int16_t>(amplitude * std::sin(2 * Pi * static_cast<float>(i * hertz % rate) / rate)));
    return std::make_shared<Waveform>(samples, rate);
}

class MixerTest : public testing::Test {
protected:
    // Mixes in buffers of 10 ms, and returns the loudness of each channel and of both, in LUFS.
    struct Loudness {
        float left, right, both;
    };
    Loudness Listen(float seconds) {
        const int buffers = static_cast<int>(std::round(seconds * 100));
        std::vector<float> frames(2 * Mixer::Rate / 100);
        float sums[2] = {};
        for (int buffer = 0; buffer < buffers; buffer++) {
            m_Mixer.Mix(frames);
            for (size_t i = 0; i < frames.size(); i++) {
                sums[i % 2] += frames[i] * frames[i];
                // Channels alternate, so a sample is compared with the last one of its own
                // channel. m_Last outlives the call, which makes jumps between buffers and between
                // calls count too.
                m_LargestStep = std::max(m_LargestStep, std::abs(frames[i] - std::exchange(m_Last[i % 2], frames[i])));
            }
        }
        // Silence gives minus infinity, which passes the tests for less than -80.
        auto lufs = [seconds](float sum) { return 10 * std::log10(sum / (seconds * Mixer::Rate) / PowerOf(0)); };
        return {lufs(sums[0]), lufs(sums[1]), lufs(sums[0] + sums[1])};
    }

    Mixer m_Mixer;
    float m_LargestStep = 0; // from one sample to the next
    float m_Last[2] = {};
};

} // namespace

TEST_F(MixerTest, OneEffectInARoomKeepsItsLevel) {
    m_Mixer.Start(Tone(200, RoomLufs, 1), 0, {.pan = -1, .loop = true});
    m_Mixer.Start(Tone(300, EffectLufs, 0.2f), 0, {.pan = 1});
    EXPECT_NEAR(Listen(0.2f).right, EffectLufs, 0.1f);
    EXPECT_LT(Listen(0.1f).right, -80);
}

TEST_F(MixerTest, TenEffectsStayWithinSixLuOfTheRoomAndLeaveItsLevel) {
    m_Mixer.Start(Tone(100, RoomLufs, 1), 0, {.pan = -1, .loop = true});
    Listen(0.05f);
    auto shared = Tone(300, EffectLufs, 0.2f);
    for (bool inPhase : {false, true}) {
        // Ten different tones add their powers, +10 dB, for -13 LUFS; ten equal ones add their
        // amplitudes, +20 dB, for -3. Both are far above the limit of -20 unless the mixer turns
        // them down.
        for (int i = 0; i < 10; i++)
            m_Mixer.Start(inPhase ? shared : Tone(200 + 20 * i, EffectLufs, 0.2f), 0, {.pan = 1});
        Loudness first = Listen(0.05f);
        EXPECT_LT(first.both, LoudestLufs) << "in phase: " << inPhase;
        EXPECT_GT(first.right, EffectLufs) << "ten are no softer than one";
        EXPECT_NEAR(first.left, RoomLufs, 0.1f);
        // Plays the effects to their end, so that the second round starts with the room alone.
        Listen(0.2f);
    }
}

TEST_F(MixerTest, AQuickSeriesOfClicksStaysWithinSixLuOfTheRoom) {
    m_Mixer.Start(Tone(100, RoomLufs, 1), 0, {.loop = true});
    // Ten times the power for a tenth of the time: 0.02 seconds at -13 LUFS carry the energy of
    // 0.2 seconds at -23.
    auto click = Tone(400, EffectLufs + 10, 0.02f); // as loud as an effect, over the ear's 0.2 seconds
    float power = 0;
    for (int i = 0; i < 10; i++) {
        m_Mixer.Start(click, 0, {});
        // Powers can be averaged, decibels can't.
        power += PowerOf(Listen(0.04f).both) / 10;
    }
    EXPECT_LT(power, PowerOf(LoudestLufs));
}

TEST_F(MixerTest, ManyLoopsLeaveRoomForAnEffect) {
    // Left alone, ten loops at -26 LUFS would add up to about -16, already above the limit before
    // the effect starts.
    for (int i = 0; i < 10; i++) m_Mixer.Start(Tone(200 + 20 * i, RoomLufs, 1), 0, {.pan = -1, .loop = true});
    m_Mixer.Start(Tone(300, EffectLufs, 0.2f), 0, {.pan = 1});
    Loudness heard = Listen(0.2f);
    EXPECT_LT(heard.both, LoudestLufs);
    EXPECT_GT(heard.right, EffectLufs - 2);
}

TEST_F(MixerTest, ADuckedEffectRecoversSlowly) {
    m_Mixer.Start(Tone(300, EffectLufs, 3), 0, {.pan = -1});
    for (int i = 0; i < 10; i++) m_Mixer.Start(Tone(200 + 20 * i, EffectLufs, 0.1f), 0, {.pan = 1});
    Listen(0.15f);
    // The ten effects ended after 0.1 seconds, yet the long one is still turned down; the second
    // that follows lets it recover.
    EXPECT_LT(Listen(0.1f).left, EffectLufs - 4);
    Listen(1);
    EXPECT_NEAR(Listen(0.1f).left, EffectLufs, 0.1f);
}

TEST_F(MixerTest, EffectsThatWaitedForAStalledDeviceAreDropped) {
    Listen(0.01f);
    m_Mixer.Start(Tone(300, EffectLufs, 0.2f), 0, {.pan = 1});
    m_Mixer.Start(Tone(100, RoomLufs, 1), 0, {.pan = -1, .loop = true});
    // Drops the effect that hasn't been mixed yet but keeps the loop, which would otherwise be
    // missing from then on. Effects started afterwards play as usual.
    m_Mixer.DropWaiting();
    Loudness heard = Listen(0.1f);
    EXPECT_LT(heard.right, -80);
    EXPECT_GT(heard.left, RoomLufs - 1);
    m_Mixer.Start(Tone(300, EffectLufs, 0.2f), 0, {.pan = 1});
    EXPECT_NEAR(Listen(0.1f).right, EffectLufs, 0.1f);
}

TEST_F(MixerTest, NothingClicks) {
    auto hum = Tone(100, RoomLufs, 0.1f);
    const double crest = 0.0025; // seconds: each change below comes at one, where a jump would be largest
    // A quarter of the 10 ms period is a crest. The waits of 0.2 and 0.05 seconds are whole
    // periods, so Set and Stop come at a crest as well.
    uint32_t voice = m_Mixer.Start(hum, crest, {.pan = 1, .loop = true});
    Listen(0.2f); // across the seam
    m_Mixer.Set(voice, {.volume = 0.5f, .pan = -1, .loop = true});
    Listen(0.05f);
    m_Mixer.Stop(voice);
    Listen(0.05f);
    EXPECT_LT(Listen(0.01f).both, -100);
    EXPECT_LT(m_LargestStep, 0.002f); // the hum's own is 0.0011, and its crest 0.086
}

} // namespace engine
