#include "engine/sound/sound_source.h"

#include "engine/loop/frame.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace engine {

TEST(SoundSource, TimePassesWithoutADeviceAndPlayingIsToldTruthfully) {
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

} // namespace engine
