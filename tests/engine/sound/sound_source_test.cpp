#include "engine/sound/sound_source.h"

#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "engine/sound/sound_device.h"

#include <AL/al.h>
#include <gtest/gtest.h>

namespace engine {

TEST(SoundSource, TimePassesAndIsPlayingIsCorrectWithoutADevice) {
    SoundClip clip(std::vector<int16_t>(3200), 1, 32000); // a tenth of a second
    SceneObject& object = World::Create("bell");
    auto& source = object.Add<SoundSource>();
    source.m_Clip = &clip;
    source.m_Volume = 0;
    auto framesUntilOver = [&source] {
        source.Play();
        int frames = 0;
        for (; source.IsPlaying() && frames < 100; frames++) RunFrame(1 / 60.0);
        return frames;
    };
    EXPECT_EQ(framesUntilOver(), 6);
    source.m_Pitch = 2;
    EXPECT_EQ(framesUntilOver(), 3);
    source.m_Loop = true;
    EXPECT_EQ(framesUntilOver(), 100);
    object.SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
    World::Clear();
}

TEST(SoundSource, OnlyAudibleSourcesHoldAVoice) {
    setenv("ALSOFT_DRIVERS", "null", 1);
    SoundDevice::Open();
    ASSERT_TRUE(SoundDevice::IsOpen());
    SoundDevice::Pause(true); // the device's clock stands still, so offsets are exact
    std::vector<uint32_t> voices;
    while (uint32_t voice = SoundDevice::TakeVoice()) voices.push_back(voice);
    for (uint32_t voice : voices) SoundDevice::GiveBack(voice);
    auto offsets = [&voices] { // seconds into the clip, for each voice that plays
        std::vector<float> found;
        for (uint32_t voice : voices) {
            ALint state = 0;
            alGetSourcei(voice, AL_SOURCE_STATE, &state);
            if (state == AL_PLAYING) alGetSourcef(voice, AL_SEC_OFFSET, &found.emplace_back());
        }
        return found;
    };
    {
        SoundClip clip(std::vector<int16_t>(8000), 1, 32000); // a quarter of a second
        std::vector<SoundSource*> loops;
        for (size_t i = 0; i <= voices.size(); i++) {
            auto& loop = *loops.emplace_back(&World::Create("machine").Add<SoundSource>());
            loop.m_Clip = &clip;
            loop.m_Loop = true;
            loop.Play();
        }
        EXPECT_EQ(offsets().size(), voices.size());
        for (SoundSource* loop : loops) loop->m_Volume = 0;
        for (int i = 0; i < 3; i++) RunFrame(0.1);
        EXPECT_EQ(offsets().size(), 0u);

        loops.back()->m_Volume = 1; // the one that never had a voice
        RunFrame(0.1);
        EXPECT_EQ(offsets().size(), 1u);
        for (float offset : offsets()) EXPECT_NEAR(offset, 0.15f, 0.01f);
        World::Clear();
    }
    SoundDevice::Close();
}

} // namespace engine
