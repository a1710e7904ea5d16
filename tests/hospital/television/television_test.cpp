#include "engine/data/resources.h"
#include "engine/play/frame.h"
#include "folders.h"
#include "game/world_test.h"
#include "hospital/television/cleaner_game.h"
#include "hospital/television/soapy_game.h"
#include "hospital/television/tv_machine.h"
#include "hospital/television/vaccination_game.h"

namespace hospital {

// The lounge's television in the small test world, with its games started directly.
class Television : public WorldTest {
protected:
    void SetUp() override {
        WorldTest::SetUp();
        Enter();
        Resources::Open({ContentFolder()});
        set = &World::Copy(*Resources::LoadTemplate("Television/Set"));
        Frames(1);
    }

    template <class Game>
    Game& Start(TVGameType type) {
        set->Get<TVInputManager>()->SetGame(type);
        return *set->Get<Game>(In::Below);
    }

    // Heals the next patient who comes up, and returns that hole.
    static int HealOne(VaccinationGameManager& game) {
        for (int frame = 0; frame < 1200; frame++, Frames(1))
            for (int hole = 0; hole < 3; hole++)
                if (game.IsHoleToasting(hole)) return hole;
        ADD_FAILURE() << "no patient came up";
        return 0;
    }

    void HideFloorFor(int frames) {
        set->SetActive(false);
        Frames(frames);
        set->SetActive(true);
    }

    Ref<SceneObject> set;
};

TEST_F(Television, AnUnknownGameIsLoggedAndLeavesTheDefaultButton) {
    EXPECT_FALSE(set->Get<TVInputManager>()->SetGame(static_cast<TVGameType>(3)));
    EXPECT_EQ(console.Count("has no game", Severity::Error), 1);
    EXPECT_TRUE(set->Find("Ask")->Active());
}

TEST_F(Television, APatientIsHealedOnlyOnce) {
    auto& game = Start<VaccinationGameManager>(TVGameType::Vaccination);
    int hole = HealOne(game);
    EXPECT_TRUE(game.GetHoles()[static_cast<size_t>(hole)]->IsToasting());
    EXPECT_FALSE(game.IsHoleToasting(hole));
    EXPECT_FLOAT_EQ(game.GetSpeed(), 1.2f);
}

TEST_F(Television, AResetCancelsThePendingWinAndShield) {
    auto& game = Start<VaccinationGameManager>(TVGameType::Vaccination);
    for (int patient = 0; patient < 7; patient++) HealOne(game);
    game.ResetButton();
    Frames(90);
    EXPECT_FALSE(game.IsWon());
    for (auto* patient : set->All<VaccinationGameCharacter>(In::Below))
        EXPECT_FALSE(patient->Host().Find("Shield")->ActiveSelf());
}

TEST_F(Television, AFloorSwitchOnlyDelaysThePendingWin) {
    auto& game = Start<VaccinationGameManager>(TVGameType::Vaccination);
    for (int patient = 0; patient < 7; patient++) HealOne(game);
    HideFloorFor(120);
    Frames(70);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(Television, AColumnTakesOnlyItsFrontColourAndRefillsAfterAFloorSwitch) {
    auto& game = Start<CleanerGameManager>(TVGameType::Cleaner);
    Frames(60);
    CleanerGameQueue& column = *game.GetQueues()[0];
    VirusType front = column.GetTopColor();
    game.TryDestroy(0, front == VirusType::Blue ? VirusType::Green : VirusType::Blue);
    EXPECT_EQ(column.GetTopColor(), front);
    EXPECT_FALSE(column.IsBusy());

    game.TryDestroy(0, front);
    EXPECT_NE(column.GetTopColor(), front) << "all of that colour at the front go at once";
    EXPECT_TRUE(column.IsBusy());
    HideFloorFor(1);
    Frames(60);
    EXPECT_FALSE(column.IsBusy());
    for (auto* block : column.Host().All<TVGameBlock>(In::Below)) {
        EXPECT_NE(block->GetColorIndex(), VirusType::None);
        EXPECT_NEAR(column.Host().Position().y - block->Host().Position().y, 2, 1.01) << "one of the three places";
    }
}

TEST_F(Television, TheBubbleStaysBetweenTheWallsInSlowFramesWhileThePlatformJumps) {
    auto& game = Start<SoapyGameManager>(TVGameType::Soapy);
    SceneObject& bubble = game.Get<SoapyPlayer>(In::Below)->Host();
    game.Host().Find("Stage/Water")->Get<SoapyCollider>()->SetColliderType(SoapyColliderType::Wall);
    for (int frame = 0; frame < 400 && !game.IsWon(); frame++) {
        game.ControlPlayer(Random::Game().Unit());
        RunFrame(0.3);
        ASSERT_LT(std::abs(bubble.LocalPosition().x), 3.5f) << frame;
        ASSERT_LT(std::abs(bubble.LocalPosition().y), 3.0f) << frame;
    }
    EXPECT_LT(game.AliveCount(), 10u);
}

TEST_F(Television, AFingerAtTheStripsEndTakesThePlatformBackAfterAReset) {
    auto& game = Start<SoapyGameManager>(TVGameType::Soapy);
    auto& strip = *game.Get<SoapyPlayerController>(In::Below);
    SceneObject& platform = game.Get<SoapyPlatform>(In::Below)->Host();
    Vector3 leftEnd = strip.Host().Position() - Vector3(3, 0, 0);
    strip.ActionDown(leftEnd, 0);
    game.ResetButton();
    EXPECT_FLOAT_EQ(platform.LocalPosition().x, 0);
    strip.ActionStay(leftEnd);
    EXPECT_FLOAT_EQ(platform.LocalPosition().x, -1.75f);
}

TEST(SoapyBounce, KeepsThirtyDegreesFromTheHorizontal) {
    struct {
        Vector2 direction, normal, expected;
    } cases[] = {
        {{0.6f, -0.8f}, {0, 1}, {0.6f, 0.8f}},
        {{0.995f, -0.1f}, {0, 1}, {0.866f, 0.5f}},
        {{-0.995f, 0.1f}, {0, -1}, {-0.866f, -0.5f}},
        {{1, 0}, {-1, 0}, {-0.866f, -0.5f}},
    };
    for (auto [direction, normal, expected] : cases)
        EXPECT_LT(Distance(SoapyPlayer::Reflect(direction, normal), expected), 0.001f) << direction.x;
}

} // namespace hospital
