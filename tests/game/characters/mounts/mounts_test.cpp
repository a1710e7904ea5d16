#include "folders.h"
#include "game/characters/body/character_animator.h"
#include "game/characters/body/character_flags.h"
#include "game/characters/health/drip.h"
#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/drip_trigger.h"
#include "game/characters/mounts/fake_hands_trigger.h"
#include "game/characters/mounts/markers.h"
#include "game/world/registry/object_registries.h"
#include "game/world/registry/project_misc.h"
#include "game/world_test.h"

namespace game {

namespace {

// Records the weights that the arms are asked to take.
class ArmSpy final : public CharacterAnimator {
public:
    void FirstFrameStep() override {}
    void EnableStep() override {}
    void SetLayerWeight(CharacterAnimatorLayer layer, float weight, float) override { weights[layer] = weight; }
    float Left() { return weights[CharacterAnimatorLayer::LeftArm]; }
    float Right() { return weights[CharacterAnimatorLayer::RightArm]; }

private:
    std::map<CharacterAnimatorLayer, float> weights;
};

class Mounts : public WorldTest {
protected:
    void SetUp() override {
        Open({TestsFolder() / "game/characters/mounts/content"});
        Enter();
        wearer = &Put("Wearer", {0, -3.5f});
        Frames(1);
    }
    void TearDown() override {
        EXPECT_EQ(console.Errors(), 0);
        WorldTest::TearDown();
    }

    SceneObject& Part(const std::string& path) { return *wearer->Host().Find(path); }
    CharacterTrigger& Trigger(const std::string& path) { return *Part(path).Get<CharacterTrigger>(); }
    static Mount& Item(const std::string& key) { return *Put(key, {-6, -3.5f}).Get<Mount>(); }
    Mount& Wear(const std::string& key, const std::string& path) {
        Mount& item = Item(key);
        Trigger(path).Mount(item);
        Settle();
        return item;
    }
    static std::string ModelOf(const Mount& item) { return TestWorld::ModelOf(*item.Get<DynamicObject>()); }
    static float Gap(const SceneObject& a, const SceneObject& b) {
        return Distance(a.Position().XY(), b.Position().XY());
    }
    void LeaveAndReturn() {
        std::string id = wearer->GetId();
        Leave();
        Enter();
        wearer = RegisterManager::Module<DynamicObjectsRegistrator>()->GetObjectByKey(id);
    }

    Ref<DynamicObject> wearer;
};

} // namespace

TEST_F(Mounts, EachItemIsAcceptedOnlyByItsBodyParts) {
    std::pair<const char*, const char*> rows[] = {{"Spoon", "LeftHand RightHand "},
                                                  {"Bear", "Arms "},
                                                  {"Cuff", "LeftArm RightArm "},
                                                  {"Glove", "Wrist "},
                                                  {"Goggles", "Face "},
                                                  {"Mask", "Mouth "},
                                                  {"Hood", "Top "},
                                                  {"Headphones", "Ears "},
                                                  {"Spray", ""}};
    for (auto [key, expected] : rows) {
        Mount& item = Item(key);
        std::string accepting;
        for (CharacterTrigger* trigger : wearer->Host().All<CharacterTrigger>(In::Below))
            if (trigger->CanMount(item)) accepting += trigger->Host().Name() + " ";
        EXPECT_EQ(accepting, expected) << key;
    }
}

TEST_F(Mounts, AHandRefusesTheItemThatCarriesItsCharacter) {
    Mount& spoon = Item("Spoon");
    wearer->Host().SetParent(&spoon.Host());
    EXPECT_FALSE(Trigger("LeftHand").CanMount(spoon));
}

TEST_F(Mounts, ArmsReachForADraggedItemAndTheNearerHandTakesIt) {
    ArmSpy& arms = wearer->Host().Add<ArmSpy>();
    Mount& spoon = Item("Spoon");
    Down(0, spoon.Host().Position().XY());
    Move(0, Part("LeftHand").Position().XY() - Vector2(0.9f, 0));
    Frames(40);
    EXPECT_EQ(arms.Left(), 0.5f);
    EXPECT_EQ(arms.Right(), 0.5f);

    Up(0);
    Settle();
    EXPECT_EQ(spoon.GetTrigger(), &Trigger("LeftHand"));
    EXPECT_EQ(arms.Left(), 1);
    EXPECT_EQ(arms.Right(), 0);

    Down(0, spoon.Host().Position().XY());
    EXPECT_FALSE(spoon.IsMounted()) << "a touch releases it before it moves";
    ProjectMisc::SafeDestroyObject(&spoon.Host());
    Frames(3);
    EXPECT_EQ(arms.Left(), 0) << "a destroyed item doesn't keep the arm up";
}

TEST_F(Mounts, AnItemThatIsNeverHeldSensesHandsWhileItIsPressed) {
    ArmSpy& arms = wearer->Host().Add<ArmSpy>();
    auto& spray = static_cast<FakeHandsMount&>(Item("Spray"));
    Down(0, spray.Host().Position().XY());
    Move(0, Part("Sensor").Position().XY());
    Frames(40);
    EXPECT_TRUE(spray.HasTargets());
    EXPECT_EQ(arms.Left(), 0.5f);
    Up(0);
    EXPECT_FALSE(spray.HasTargets());
    EXPECT_FALSE(spray.IsMounted());
    EXPECT_EQ(arms.Left(), 0);
}

TEST_F(Mounts, HandsMirrorAnItemByItsFlagsAndKeepItsGrip) {
    std::tuple<const char*, const char*, float> rows[] = {{"Spoon", "LeftHand", 1}, {"Spoon", "RightHand", 1},
                                                          {"Mug", "LeftHand", 1},   {"Mug", "RightHand", -1},
                                                          {"Jug", "LeftHand", -1},  {"Jug", "RightHand", 1}};
    for (auto [key, hand, sign] : rows) {
        SceneObject& item = Wear(key, hand).Host();
        EXPECT_EQ(item.LocalScale().x, sign) << key << hand;
        EXPECT_NEAR(Gap(*item.Find("MHandTrans"), Part(hand)), 0, 1e-4) << key << hand;
    }
}

TEST_F(Mounts, BothArmsAndSingleHandsExcludeEachOther) {
    Mount& spoon = Wear("Spoon", "LeftHand");
    Mount& bear = Wear("Bear", "Arms");
    EXPECT_FALSE(spoon.IsMounted());
    EXPECT_EQ(ModelOf(spoon), "IdleGround");
    EXPECT_FALSE(Trigger("RightHand").CanMount(spoon));

    SetFlag<LeftHandBusyProperty>(*wearer, true);
    EXPECT_FALSE(bear.IsMounted());
    EXPECT_FALSE(Trigger("Arms").CanMount(bear));
    EXPECT_FALSE(Trigger("LeftHand").CanMount(spoon));
    EXPECT_TRUE(Trigger("RightHand").CanMount(spoon));
}

TEST_F(Mounts, ASecondItemPushesOffTheFirstEvenDuringItsGlide) {
    Mount& first = Item("Spoon");
    Trigger("LeftHand").Mount(first);
    Frames(3);
    Mount& second = Wear("Mug", "LeftHand");
    EXPECT_EQ(Trigger("LeftHand").GetMounted(), &second);
    EXPECT_EQ(ModelOf(first), "IdleGround");
}

TEST_F(Mounts, ADestroyedItemFreesItsBodyPart) {
    ProjectMisc::SafeDestroyObject(&Wear("Bear", "Arms").Host());
    ProjectMisc::SafeDestroyObject(&Wear("Glove", "Wrist").Host());
    Frames(1);
    EXPECT_FALSE(IsFlagOn<BothHandsBusyProperty>(*wearer));
    EXPECT_FALSE(IsFlagOn<VirusSafeGlovesProperty>(*wearer));
    EXPECT_TRUE(Part("Bare").Active());
    EXPECT_TRUE(Part("Fingers").Children().empty());
}

TEST_F(Mounts, MarkersOfGlassesMasksAndHatsLandOnThoseOfATiltedOrMirroredHead) {
    for (float mirror : {1.0f, -1.0f})
        for (auto [key, part] : {std::pair("Goggles", "Head/Face"), {"Mask", "Head/Mouth"}, {"Hood", "Head/Top"}}) {
            Part("Head").SetLocalScale({mirror, 1, 1});
            Vector3 rest = Part(part).LocalPosition();
            SceneObject& item = Wear(key, part).Host();
            EXPECT_NEAR(Gap(*item.Find("Left"), Part("Head/Eye")), 0, 1e-3) << key << mirror;
            EXPECT_NEAR(Gap(*item.Find("Right"), Part("Head/OtherEye")), 0, 1e-3) << key << mirror;
            Trigger(part).UnMountForcedAll();
            EXPECT_EQ(Part(part).LocalPosition(), rest) << key;
        }
}

TEST_F(Mounts, AFitKeepsToTheScaleLimitsAndSurvivesCoincidingMarkers) {
    Part("Head/Eye").SetLocalPosition({2, 1, 0});
    Wear("Goggles", "Head/Face");
    EXPECT_FLOAT_EQ(Part("Head/Face").LocalScale().x, 1.1f);

    Part("Head/Eye").SetLocalPosition(Part("Head/OtherEye").LocalPosition());
    Wear("Goggles", "Head/Face");
    EXPECT_EQ(Part("Head/Face").LocalScale(), Vector3::One());
    EXPECT_FALSE(Trigger("Head/Top").CanMount(Item("Hood")));
}

TEST_F(Mounts, GlassesAreCentredForASingleEye) {
    Part("Head/Eye").Get<FaceMarker>()->Type = FaceMarkerType::SingleEye;
    Wear("Goggles", "Head/Face");
    EXPECT_NEAR(Part("Head/Face").LocalPosition().y, 0.3f, 1e-4);
}

TEST_F(Mounts, AHoodAndGlassesPushEachOtherOffWithTheirProtection) {
    Mount& goggles = Wear("Goggles", "Head/Face");
    EXPECT_TRUE(IsFlagOn<VirusSafeFaceProperty>(*wearer));
    Mount& hood = Wear("Hood", "Head/Top");
    EXPECT_FALSE(goggles.IsMounted());
    EXPECT_FALSE(IsFlagOn<VirusSafeFaceProperty>(*wearer));
    EXPECT_TRUE(IsFlagOn<VirusSafeHatProperty>(*wearer));
    Trigger("Head/Face").Mount(goggles);
    EXPECT_FALSE(hood.IsMounted());
    EXPECT_FALSE(IsFlagOn<VirusSafeHatProperty>(*wearer));
}

TEST_F(Mounts, EarPiecesMoveOntoTheEarsAndBack) {
    Part("Head").SetLocalScale({-1, 1, 1});
    SceneObject& item = Wear("Headphones", "Head/Ears").Host();
    EXPECT_NEAR(Gap(*item.Find("Left"), Part("Head/Ears/Ear")), 0, 1e-3);
    EXPECT_NEAR(Gap(*item.Find("Right"), Part("Head/Ears/OtherEar")), 0, 1e-3);
    EXPECT_NEAR(item.Find("Band")->LocalScale().x, 3, 1e-3);
    Trigger("Head/Ears").UnMountForcedAll();
    Settle();
    EXPECT_NEAR(item.Find("Band")->LocalScale().x, 1, 1e-3);
}

TEST_F(Mounts, ALoadRestoresLinksFlagsAndLooks) {
    Wear("Mask", "Head/Mouth");
    Wear("Glove", "Wrist");
    Wear("Bear", "Arms");
    LeaveAndReturn();
    EXPECT_TRUE(IsFlagOn<VirusSafeMaskProperty>(*wearer));
    EXPECT_TRUE(IsFlagOn<BothHandsBusyProperty>(*wearer));
    EXPECT_FALSE(Part("Bare").Active());
    EXPECT_EQ(Part("Fingers").Children().size(), 1u);
    Mount* mask = Trigger("Head/Mouth").GetMounted();
    ASSERT_TRUE(mask && mask->IsMounted());
    EXPECT_NEAR(Gap(*mask->Host().Find("Left"), Part("Head/Eye")), 0, 1e-3);
}

TEST_F(Mounts, ADripLineReturnsToItsArmAndReportsOnce) {
    auto& cuff = static_cast<DripMount&>(Wear("Cuff", "RightArm"));
    StatePtr saved = cuff.Get<StaticMountSave>()->GetState();
    std::vector<bool> reports;
    Disposable subscription = cuff.OnMountedValueChanged.Subscribe([&reports](bool on) { reports.push_back(on); });
    Trigger("RightArm").UnMountForcedAll();
    Settle();
    EXPECT_FALSE(cuff.Get<Drip>()->IsDroping());

    cuff.Get<StaticMountSave>()->ApplyState(*saved);
    Trigger("RightArm").PostLoad();
    EXPECT_EQ(cuff.GetTrigger(), &Trigger("RightArm"));
    EXPECT_EQ(ModelOf(cuff), "IdleAfterMount");
    EXPECT_TRUE(cuff.Get<Drip>()->IsDroping());
    EXPECT_EQ(reports, std::vector({false, true}));
}

TEST_F(Mounts, AFixedObjectsItemIsRestoredToOneTriggerOnly) {
    Mount& spoon = Item("Spoon");
    auto& save = *spoon.Get<StaticMountSave>();
    save.ApplyState(StringMicroSaveData("Nobody"));
    EXPECT_FALSE(spoon.IsMounted());
    save.ApplyState(StringMicroSaveData(wearer->GetId()));
    EXPECT_EQ(Trigger("LeftHand").GetMounted(), &spoon);
    EXPECT_EQ(Trigger("RightHand").GetMounted(), nullptr);
}

} // namespace game
