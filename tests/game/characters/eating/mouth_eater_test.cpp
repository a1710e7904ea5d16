#include "game/characters/eating/mouth_eater.h"

#include "folders.h"
#include "game/characters/body/character_flags.h"
#include "game/characters/face/character_emotions.h"
#include "game/world/registry/project_misc.h"
#include "game/world_test.h"

namespace game {

namespace {

using enum ExpressionType;

// Has every expression, and no voice.
class BareFace final : public CharacterEmotionsBase {
    bool Show(const std::string&) override { return true; }
    float Play_Internal(ExpressionType type, CharacterEmotionsLoop loop, Voice) override {
        return CharacterEmotionsBase::Play_Internal(type, loop, Voice::Silent);
    }
};

class Eating : public WorldTest {
protected:
    void SetUp() override {
        WorldTest::Open({TestsFolder() / "game/characters/eating/content"});
        Enter();
        SceneObject& eater = Put("Eater", {0, -3.5f}).Host();
        face = &eater.Add<BareFace>();
        mouth = eater.Get<MouthEater>(In::Below);
        Frames(1);
    }

    // Leaves the finger down.
    Ref<DynamicObject> HoldToMouth(const std::string& key) {
        DynamicObject& food = Put(key, {-6, -3.5f});
        Down(0, PlaceOf(food));
        Move(0, mouth->Host().Position().XY());
        Frames(40);
        return &food;
    }

    Ref<BareFace> face;
    Ref<MouthEater> mouth;
};

} // namespace

TEST_F(Eating, LikedFoodOpensTheMouthAndIsChewedWithASmile) {
    Ref<DynamicObject> pear = HoldToMouth("Pear");
    EXPECT_EQ(face->GetShownEmotion(), ExpressionType::Open);
    Up(0);
    std::vector shown{face->GetShownEmotion()};
    for (int frame = 0; frame < 420; frame++) {
        Frames(1);
        if (face->GetShownEmotion() != shown.back()) shown.push_back(face->GetShownEmotion());
    }
    EXPECT_FALSE(pear);
    EXPECT_LT(std::ranges::find(shown, Eat), std::ranges::find(shown, Positive));
    EXPECT_EQ(std::ranges::count(shown, Positive), 1);
    EXPECT_EQ(shown.back(), Neutral_Background);
}

TEST_F(Eating, TheSmileDoesntCloseTheMouthForASecondHelping) {
    HoldToMouth("Pear");
    Up(0);
    Frames(60);
    EXPECT_EQ(face->GetShownEmotion(), Eat);
    HoldToMouth("Pear");
    for (int frame = 0; frame < 360 && face->GetShownEmotion() == ExpressionType::Open; frame++) Frames(1);
    EXPECT_EQ(face->GetShownEmotion(), ExpressionType::Open);
}

TEST_F(Eating, ASmileEndsWhileItsFloorIsHidden) {
    HoldToMouth("Pear");
    Up(0);
    for (int frame = 0; frame < 300 && face->GetShownEmotion() != Positive; frame++) Frames(1);
    face->Host().SetActive(false);
    Frames(240);
    face->Host().SetActive(true);
    EXPECT_EQ(face->GetShownEmotion(), Neutral_Background);
}

TEST_F(Eating, AMouthClosesWhileItsFloorIsHidden) {
    HoldToMouth("Pear");
    Move(0, mouth->Host().Position().XY() + Vector2(-6, 0));
    Frames(10);
    EXPECT_EQ(face->GetShownEmotion(), ExpressionType::Open) << "it closes half a second after the food has left";
    face->Host().SetActive(false);
    face->Host().SetActive(true);
    EXPECT_EQ(face->GetShownEmotion(), Neutral_Background);
}

TEST_F(Eating, DislikedFoodFallsAtTheFeet) {
    Ref<DynamicObject> onion = HoldToMouth("Onion");
    EXPECT_FALSE(mouth->IsBusy());
    Up(0);
    Settle();
    ASSERT_TRUE(onion);
    EXPECT_EQ(ModelOf(*onion), "IdleGround");
}

TEST_F(Eating, FoodDestroyedBeforeTheMouthLetsItClose) {
    ProjectMisc::SafeDestroyObject(&HoldToMouth("Pear")->Host());
    Settle();
    EXPECT_FALSE(mouth->IsBusy());
    EXPECT_EQ(face->GetShownEmotion(), Neutral_Background);
}

TEST_F(Eating, ASeatThatKeepsTheMouthShutStillLetsItEat) {
    SetFlag<EatAsSnappedProperty>(*face, true);
    Ref<DynamicObject> pear = HoldToMouth("Pear");
    EXPECT_NE(face->GetShownEmotion(), ExpressionType::Open);
    Up(0);
    Settle();
    EXPECT_FALSE(pear);
}

} // namespace game
