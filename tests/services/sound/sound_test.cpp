#include "services/sound/audio_player.h"
#include "services/sound/sound_catalogue.h"

#include "engine/basics/console.h"
#include "engine/basics/time.h"
#include "engine/data/json.h"
#include "folders.h"
#include "services/content_test.h"
#include "services/sound/audio_controller.h"
#include "services/sound/interface_sound.h"

namespace services {

class Sounds : public ContentTest {
protected:
    void SetUp() override {
        ContentTest::SetUp();
        Copy("SoundManager");
        m_Place = &World::Create("Place");
    }
    float Volume() const { return m_Place->Child(0)->Get<SoundSource>()->m_Volume; }
    size_t Playing() const { return m_Place->Children().size(); }
    std::string KeyOf(size_t sound) const { return m_Place->Child(sound)->Name(); }

    SceneObject* m_Place = nullptr;
};

TEST_F(Sounds, EveryKeyOfTheCataloguesResolves) {
    ConsoleRecord console;
    auto clips = ReadSoundCatalogues();
    for (const auto& [key, path] : clips) EXPECT_TRUE(SoundManager::Instance->GetAudioClip(key)) << key;
    EXPECT_GT(clips.size(), 200u);
    EXPECT_EQ(console.Errors(), 0);
    EXPECT_EQ(SoundManager::Instance->GetAudioClip("PickSounds_Wood2")->Name(), "pick-wood-2");
    EXPECT_FALSE(SoundManager::Instance->GetAudioClip(""));
}

TEST_F(Sounds, PlayInSequenceOrAtRandom) {
    AudioPlayer player;
    EXPECT_EQ(player.Play(m_Place), nullptr);
    player.m_Audios = {SoundType("PickSounds_Wood"), SoundType("PickSounds_Wood2"), SoundType("PickSounds_Wood3")};
    player.m_Order = AudioPlayerOrder::Sequential;
    std::string indices;
    for (int i = 0; i < 4; i++) player.Play(m_Place), indices += std::to_string(player.GetIndex());
    EXPECT_EQ(indices, "0120");
    EXPECT_EQ(KeyOf(1), "Audio_PickSounds_Wood2");

    player.m_Order = AudioPlayerOrder::Random;
    std::array<int, 3> times{};
    for (int i = 0; i < 300; i++) player.Play(m_Place), times[static_cast<size_t>(player.GetIndex())]++;
    for (int one : times) EXPECT_GT(one, 60);
}

TEST_F(Sounds, EndByThemselvesAndWithoutAClip) {
    auto once = SoundManager::Instance->CreateAudioElement("ButtonClick", m_Place);
    auto unknown = SoundManager::Instance->CreateAudioElement("no such sound", m_Place);
    Frames(1);
    EXPECT_FLOAT_EQ(Volume(), 1);
    EXPECT_TRUE(unknown->IsFinished());
    EXPECT_FALSE(once->IsFinished());
    Frames(120);
    EXPECT_TRUE(once->IsFinished());
    EXPECT_EQ(once->GetAudioName(), "");
    once->SetParameter(std::make_shared<Audio_Pitch>(2.0f));
    EXPECT_TRUE(once->GetParameters<Audio_Pitch>().empty());
    EXPECT_EQ(Playing(), 0u);
}

TEST_F(Sounds, LoopsFadeInAndOut) {
    AudioPlayer music(SoundType("SystemSounds_IntroAmbience"));
    music.m_Loop = true;
    auto element = music.Play(m_Place);
    Frames(2);
    EXPECT_LT(Volume(), 0.2f);
    Frames(20);
    EXPECT_FLOAT_EQ(Volume(), 1);
    element->SetParameter(std::make_shared<Audio_Volume>(1.5f, AudioVolumeType::Master));
    element->SetParameter(std::make_shared<Audio_Volume>(0.5f, AudioVolumeType::Clip));
    Frames(20);
    EXPECT_FLOAT_EQ(Volume(), 0.5f);

    element->Pause(true);
    Frames(20);
    EXPECT_FLOAT_EQ(Volume(), 0);
    EXPECT_FALSE(element->IsFinished());
    element->Pause(false);
    Frames(20);
    EXPECT_FLOAT_EQ(Volume(), 0.5f);

    element->Stop();
    Frames(5);
    EXPECT_FALSE(element->IsFinished());
    Frames(20);
    EXPECT_TRUE(element->IsFinished());
    EXPECT_EQ(Playing(), 0u);
}

TEST_F(Sounds, AreStoppedImmediatelyWhileDelayed) {
    AudioPlayer player(SoundType("ButtonClick"));
    player.m_DelayMin = player.m_DelayMax = 0.5f;
    auto element = player.Play(m_Place);
    Frames(20);
    EXPECT_FALSE(element->GetController()->IsClipLoaded());
    element->Stop();
    EXPECT_TRUE(element->IsFinished());
    auto heard = player.Play(m_Place);
    Frames(33);
    EXPECT_TRUE(heard->GetController()->IsClipLoaded());
}

TEST_F(Sounds, EndWithTheirParentAndResumeWhenItIsReactivated) {
    AudioPlayer player(SoundType("SystemSounds_IntroAmbience"));
    player.m_Loop = true;
    auto element = player.Play(m_Place);
    Frames(30);
    m_Place->SetActive(false);
    Frames(30);
    m_Place->SetActive(true);
    Frames(30);
    EXPECT_FALSE(element->IsFinished());
    EXPECT_TRUE(m_Place->Child(0)->Get<SoundSource>()->IsPlaying());
    World::Destroy(m_Place);
    Frames(1);
    EXPECT_TRUE(element->IsFinished());
}

TEST_F(Sounds, PausedOrStoppedAtAnInactivePlaceStaySilent) {
    AudioPlayer player(SoundType("SystemSounds_IntroAmbience"));
    player.m_Loop = true;
    auto paused = player.Play(m_Place), stopped = player.Play(m_Place), fading = player.Play(m_Place);
    Frames(30);
    fading->Stop();
    m_Place->SetActive(false);
    paused->Pause(true);
    stopped->Stop();
    EXPECT_TRUE(stopped->IsFinished());
    m_Place->SetActive(true);
    EXPECT_TRUE(fading->IsFinished());
    EXPECT_EQ(Volume(), 0);
    paused->Pause(false);
    Frames(30);
    EXPECT_EQ(Volume(), 1);
}

TEST_F(Sounds, WhosePlaceWasInactiveAreNotHeardLate) {
    AudioPlayer now(SoundType("ButtonClick")), later(SoundType("ButtonClick"));
    later.m_DelayMin = later.m_DelayMax = 0.5f;
    auto deactivated = now.Play(m_Place), delayed = later.Play(m_Place), paused = now.Play(m_Place);
    paused->Pause(true);
    m_Place->SetActive(false);
    auto requestedThere = now.Play(m_Place);
    Frames(10);
    auto sameFrame = now.Play(m_Place);
    m_Place->SetActive(true);
    EXPECT_TRUE(deactivated->IsFinished() && delayed->IsFinished() && requestedThere->IsFinished());
    EXPECT_FALSE(paused->IsFinished() || sameFrame->IsFinished());
}

TEST_F(Sounds, LoopsDontStartAtADestroyedPlace) {
    Ref<SceneObject> gone = m_Place;
    World::DestroyNow(gone);
    AudioPlayer player(SoundType("SystemSounds_IntroAmbience"));
    auto once = player.Play(gone);
    player.m_Loop = true;
    EXPECT_TRUE(player.Play(gone)->IsFinished());
    EXPECT_FALSE(player.Play(nullptr)->IsFinished());
    EXPECT_FALSE(once->IsFinished());
    once->SetParameter(std::make_shared<Audio_Loop>(1.0f));
    EXPECT_TRUE(once->IsFinished());
}

TEST_F(Sounds, AMissingClipHasLengthZero) {
    auto unknown = SoundManager::Instance->CreateAudioElement("no such sound", m_Place);
    EXPECT_EQ(unknown->PrecacheController()->GetLength(), 0);
    EXPECT_TRUE(unknown->IsFinished());
}

TEST_F(Sounds, CanCutOtherSoundsOnTheSameObject) {
    auto other = SoundManager::Instance->CreateAudioElement("SystemSounds_IntroAmbience", m_Place,
                                                            {std::make_shared<Audio_Loop>(1.0f)});
    AudioPlayer player(SoundType("ButtonClick"));
    player.m_CutPrevAudio = true;
    player.Play(m_Place);
    EXPECT_TRUE(other->IsFinished());
    Frames(1);
    EXPECT_EQ(Playing(), 1u);
}

TEST_F(Sounds, ClicksDifferALittle) {
    PlayClick(m_Place);
    PlayClick(m_Place);
    const float first = m_Place->Child(0)->Get<SoundSource>()->m_Pitch;
    EXPECT_NE(first, m_Place->Child(1)->Get<SoundSource>()->m_Pitch);
    EXPECT_NEAR(first, 1, 0.06f);
}

TEST_F(Sounds, InTheGuiIgnoreTheDistance) {
    AudioControllerDistanceMethod halved = [](Vector3, float distance) { return distance / 24; };
    auto method = std::make_shared<Audio_DistanceMethod>(halved);
    auto far = SoundManager::Instance->CreateAudioElement("SystemSounds_IntroAmbience", m_Place, {method});
    Frames(1);
    EXPECT_FLOAT_EQ(Volume(), 0.5f);
    far->SetParameter(std::make_shared<Audio_Gui>(1.0f));
    far->SetParameter(std::make_shared<Audio_DistancePrm>(6.0f));
    Frames(1);
    EXPECT_FLOAT_EQ(Volume(), 1);
}

TEST(AudioIntervalMover, ReachesItsTargetInIntegerSteps) {
    AudioIntervalMover mover(1, 1e-30f);
    mover.Set(0);
    mover.Move(1);
    EXPECT_EQ(mover.GetInt(), 0);
    mover.SetTime(0.3f);
    mover.Set(0.5f);
    mover.Move(1e-9f);
    EXPECT_EQ(mover.GetInt(), 1);
    mover.Move(0.1f);
    EXPECT_NEAR(mover.Get(), 0.33334f, 1e-4f);
    mover.Move(0.1f);
    EXPECT_EQ(mover.GetInt(), 50000);
}

} // namespace services
