#include "hospital/rewards/character_injector.h"

#include "engine/data/preferences.h"
#include "game/world/selection/bar_test.h"

namespace hospital {

class Rewards : public BarTest {
protected:
    void SetUp() override { OpenWithBar({TestsFolder() / "hospital/rewards/content"}); }

    // Returns the indexes that are stored as spawned afterwards.
    static std::vector<int32_t> SpawnAll(const std::string& due, const std::string& spawned) {
        Preferences::SetText(CharacterInjector::KEY_NEED_TO_SPAWN, due);
        Preferences::SetText(CharacterInjector::KEY_SPAWNED_ALREADY, spawned);
        World::Copy(*Resources::LoadTemplate("Injector"), nullptr).Get<CharacterInjector>()->SpawnAll();
        Frames(2);
        return CharacterInjector::LoadData(CharacterInjector::KEY_SPAWNED_ALREADY).value;
    }
};

TEST_F(Rewards, ABadIndexIsSkipped) {
    EXPECT_EQ(SpawnAll(R"({"value":[0,7,1]})", ""), (std::vector{0, 1}));
    EXPECT_EQ(bar->GetGUIObjects().size(), 2u);
    EXPECT_EQ(console.Errors(), 1);
}

TEST_F(Rewards, EachIsSpawnedOnlyOnce) {
    EXPECT_EQ(SpawnAll(R"({"value":[0,1]})", R"({"value":[1]})"), (std::vector{1, 0}));
    EXPECT_EQ(bar->GetGUIObjects().size(), 1u);
}

TEST_F(Rewards, NobodyComesAgainAfterThePreferencesAreLost) {
    SpawnAll(R"({"value":[1]})", "");
    EXPECT_EQ(SpawnAll(R"({"value":[0,1]})", ""), (std::vector{0, 1}));
    EXPECT_EQ(bar->GetGUIObjects().size(), 2u);
}

TEST_F(Rewards, AnUnreadableListIsReportedAndCountsAsEmpty) {
    EXPECT_EQ(SpawnAll(R"({"value":[1]})", "{oops"), std::vector{1});
    EXPECT_EQ(console.Errors(), 1);
}

} // namespace hospital
