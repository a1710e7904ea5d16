/*
 * Checks that a press on play during loading is remembered until the intro is ready, and that
 * music and ambience fade in separately. Both tests advance by frames, since states and volumes
 * change over time.
 */
#include "game/screens/intro/intro.h"

#include "engine/sound/sound_source.h"
#include "game/screens/states/intro_state.h"
#include "game/screens/states/map_state.h"
#include "services/content_test.h"
#include "services/states/state_manager.h"

namespace game {

class IntroTest : public services::ContentTest {
protected:
    static void SetUpTestSuite() { ContentTest::SetUpTestSuite(); }
    void SetUp() override {
        ContentTest::SetUp();
        for (const char* part :
             {"SoundManager", "State", "GuiElementsManager", "BackManager", "LargeDataPrefabs/Intro"})
            Copy(part);
    }
    // Adds up the playing sources, so one at full volume gives 1 and two give 2.
    static float Loudness() {
        float sum = 0;
        Intro::Instance->Host().ForEach<SoundSource>(
            In::Below, [&sum](SoundSource& source) { sum += source.IsPlaying() ? source.m_Volume : 0; });
        return sum;
    }
};

TEST_F(IntroTest, APressWhileLoadingPlaysOnceReady) {
    StateManager& states = *StateManager::Instance;
    // The argument only names the type to compare with; its value is not used.
    auto shows = [&states](auto type) {
        return std::dynamic_pointer_cast<decltype(type)>(*states.GetState()) != nullptr;
    };
    states.SetState(std::make_shared<GameStateBase>());
    // Pressed twice before the intro state begins. The second intro state further down must stay,
    // which shows that only one start was kept.
    Intro::Instance->OnPlay(), Intro::Instance->OnPlay();
    Frames(2);
    EXPECT_FALSE(shows(MapStateFromIntro()));
    states.SetState(std::make_shared<IntroState>());
    Frames(2);
    EXPECT_TRUE(shows(MapStateFromIntro()));
    states.SetState(std::make_shared<IntroState>());
    Frames(2);
    EXPECT_TRUE(shows(IntroState()));
}

TEST_F(IntroTest, MusicAndAmbiencePlayWhileEnabled) {
    Frames(60);
    EXPECT_EQ(Loudness(), 0);
    Intro::Instance->SetAudio(true, false);
    Frames(60);
    EXPECT_EQ(Loudness(), 1);
    Intro::Instance->SetAudio(true, true);
    Frames(60);
    EXPECT_EQ(Loudness(), 2);
}

} // namespace game
