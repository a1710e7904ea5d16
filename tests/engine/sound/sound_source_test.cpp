/*
 * Checks sounds from the decoded clip through SoundSource to the device. Without a device, frames
 * alone move a source's time on. With SDL's dummy driver the device is paused and the test pulls
 * samples from the mixer itself; with the disk driver the device's own output is written to a file
 * and examined. Clips are locals that sources point to, so the world is cleared before they go out
 * of scope.
 */
#include "engine/sound/sound_source.h"

#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "engine/drawing/camera.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "engine/sound/mixer.h"
#include "engine/sound/sound_device.h"
#include "engine/sound/waveform.h"
#include "folders.h"

#include <SDL2/SDL.h>
#include <cstring>
#include <gtest/gtest.h>
#include <thread>

namespace engine {

TEST(SoundClip, TheLengthInTheFileIsThatOfTheDecodedSound) {
    for (const char* file : {"sounds/drain.ogg", "sounds/water-loop.ogg"}) {
        auto clip = SoundClip::Read(ContentFolder() / file);
        EXPECT_NEAR(clip->Length(), clip->GetWaveform()->Length(), 1e-5) << file;
    }
    EXPECT_THROW(SoundClip::Read(ContentFolder() / "sounds/README.md"), FormatError);
}

TEST(SoundSource, TimePassesAndIsPlayingIsCorrectWithoutADevice) {
    SoundClip clip(std::vector<int16_t>(3200), 32000); // a tenth of a second
    SceneObject& object = World::Create("bell");
    auto& source = object.Add<SoundSource>();
    source.m_Clip = &clip;
    source.m_Volume = 0;
    auto framesUntilOver = [&source] {
        source.Play();
        int frames = 0;
        // The limit of 100 frames ends the count for a looping source, which would play for ever.
        for (; source.IsPlaying() && frames < 100; frames++) RunFrame(1 / 60.0);
        return frames;
    };
    // A tenth of a second is 6 frames at 60 a second; at twice the pitch it lasts 3.
    EXPECT_EQ(framesUntilOver(), 6);
    source.m_Pitch = 2;
    EXPECT_EQ(framesUntilOver(), 3);
    source.m_Loop = true;
    EXPECT_EQ(framesUntilOver(), 100);
    object.SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
    // Play has no effect while the object is inactive.
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
    World::Clear();
}

TEST(SoundSource, OnlyAudibleSourcesHoldAVoice) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    SoundDevice::Open();
    SoundDevice::Pause(true); // only this test calls the mixer
    Mixer* mixer = SoundDevice::GetMixer();
    ASSERT_TRUE(mixer);
    auto levelAfterMixing = [mixer] {
        std::vector<float> frames(Mixer::Rate / 10); // 50 ms
        mixer->Mix(frames);
        return frames.back();
    };
    {
        std::vector<int16_t> samples(32000); // one second, silent in its first half
        std::fill(samples.begin() + 16000, samples.end(), 1000);
        SoundClip clip(samples, 32000);
        std::vector<SoundSource*> loops;
        // One source more than there are voices, so the last one finds none free.
        for (size_t i = 0; i <= Mixer::MaxVoices; i++) {
            auto& loop = *loops.emplace_back(&World::Create("machine").Add<SoundSource>());
            loop.m_Clip = &clip;
            loop.m_Loop = true;
            loop.Play();
        }
        // 0 means that no voice was free.
        EXPECT_EQ(mixer->Start(clip.GetWaveform(), 0, {}), 0u);
        for (SoundSource* loop : loops) loop->m_Volume = 0;
        // Half a second brings the loops to the audible half of the clip, so the silence below is
        // due to their volume.
        for (int i = 0; i < 5; i++) RunFrame(0.1);
        EXPECT_EQ(levelAfterMixing(), 0);

        loops.back()->m_Volume = 1; // the one that never had a voice
        // The source's time ran on without a voice, to 0.6 seconds. Had it started from the
        // beginning, the mix would still be silent.
        RunFrame(0.1);
        EXPECT_GT(levelAfterMixing(), 0.01f) << "it continues in the clip's second half";
        World::Clear();
        EXPECT_LT(levelAfterMixing(), 0.0001f);
    }
    SoundDevice::Close();
}

TEST(SoundSource, APlaceThatIsNotANumberIsSilentAndSpoilsNoOtherSound) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    SoundDevice::Open();
    SoundDevice::Pause(true);
    {
        SoundClip clip(std::vector<int16_t>(32000, 1000), 32000);
        SceneObject& camera = World::Create("camera");
        camera.m_Tag = "MainCamera";
        camera.Add<Camera>();
        // The first toy is at an ordinary place, the second at none.
        for (float x : {0.0f, NAN}) {
            SceneObject& toy = World::Create("toy");
            toy.SetPosition({x, 0});
            auto& source = toy.Add<SoundSource>();
            source.m_Clip = &clip;
            source.Play();
        }
        std::vector<float> frames(Mixer::Rate / 10);
        SoundDevice::GetMixer()->Mix(frames);
        // A NaN in the mix would make this comparison false, so it checks both that the first toy
        // is heard and that the second spoils nothing.
        EXPECT_GT(frames.back(), 0.01f);
        World::Clear();
    }
    SoundDevice::Close();
}

// Plays into a file. Removing the audio subsystem looks to the game like a device that was unplugged.
TEST(SoundDevice, FadesForAPauseAndReturnsAfterItWasUnplugged) {
    TemporaryFolder folder;
    const auto file = folder.Path() / "heard";
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "1", 1); // milliseconds for each buffer
    // Waits until the device has written another 100,000 bytes, which is 25,000 samples, but for
    // 10 seconds at most.
    auto playOn = [&file] {
        std::error_code missing;
        const auto size = std::filesystem::exists(file) ? std::filesystem::file_size(file, missing) : 0;
        for (int i = 0; i < 1000 && std::filesystem::file_size(file, missing) < size + 100'000; i++)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
    };
    SoundDevice::Open();
    ASSERT_TRUE(SoundDevice::GetMixer());
    // A constant level has no steps of its own, so a change between samples comes from a fade or a
    // jump.
    auto steady = std::make_shared<Waveform>(std::vector<int16_t>(8000, 10000), 8000);
    SoundDevice::GetMixer()->Start(steady, 0, {.loop = true});
    // Playing, paused and playing again, with a stretch of the file for each.
    for (bool paused : {false, true, false}) SoundDevice::Pause(paused), playOn();

    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    const std::string heard = ReadFile(file).value();
    std::vector<float> samples(heard.size() / sizeof(float));
    std::memcpy(samples.data(), heard.data(), samples.size() * sizeof(float));
    float largestStep = 0;
    // Left and right alternate, so the previous sample of the same channel is two back.
    for (size_t i = 2; i < samples.size(); i++)
        largestStep = std::max(largestStep, std::abs(samples[i] - samples[i - 2]));
    EXPECT_GT(std::ranges::count(samples, 0.0f), 10'000) << "the pause is silent";
    EXPECT_GT(samples.back(), 0.01f);
    EXPECT_LT(largestStep, 0.002f);

    // The size checked below then counts just what was written after the return.
    std::filesystem::remove(file);
    SoundDevice::Reconnect();
    playOn();
    EXPECT_GT(std::filesystem::file_size(file), 100'000u);
    SoundDevice::Close();
}

} // namespace engine
