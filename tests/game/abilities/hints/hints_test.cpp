#include "engine/data/resources.h"
#include "engine/drawing/sprite_renderer.h"
#include "folders.h"
#include "game/abilities/hints/arrow_hint.h"
#include "game/abilities/hints/looped_hint.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world/snap/snapper.h"
#include "game/world/snap/snapper_holder.h"
#include "game/world_test.h"
#include "services/hints/fading_object.h"
#include "services/hints/hints_manager.h"

namespace game {

// Points from whatever is being dragged.
class HeldThingHint final : public ArrowHint {
public:
    std::vector<Component*> GetChildren() override {
        auto held = TestWorld::Find("Dragging").All<DynamicObject>(In::ActiveBelow);
        return {held.begin(), held.end()};
    }
};

class ObjectHints : public WorldTest {
protected:
    void SetUp() override {
        Register<HeldThingHint>();
        Open({ContentFolder(), ContentFolder().parent_path() / "tests/game/abilities/hints/content"});
        Enter();
        pointers = &World::Copy(*Resources::LoadTemplate("Pointers"), &Find("Floor0"));
        Frames(2);
        HintsManager::Instance->ClearDatabase();
    }

    float ArrowAlpha() const {
        auto* arrow = pointers->Get<HintScrollingArrow>(In::ActiveBelow);
        return arrow ? arrow->Get<SpriteRenderer>(In::ActiveBelow)->m_Color.a : 0;
    }

    Ref<SceneObject> pointers;
};

TEST_F(ObjectHints, AnArrowShowsDuringEachDragUntilTheHolderIsUsed) {
    DynamicObject& ball = Put("Ball", {1, -3});
    auto alphaWhileHeld = [&] {
        Down(0, PlaceOf(ball));
        Move(0, {7, -1});
        Frames(45);
        float alpha = ArrowAlpha();
        Up(0);
        Settle();
        return alpha;
    };
    for (int drag = 0; drag < 2; drag++) {
        EXPECT_NEAR(alphaWhileHeld(), 1, 0.05f);
        EXPECT_NEAR(ArrowAlpha(), 0, 0.05f);
    }

    pointers->Get<SnapperHolder>(In::ActiveBelow)->Snapped();
    EXPECT_NEAR(alphaWhileHeld(), 0, 0.05f);
    EXPECT_FALSE(HintsManager::Instance->CanShowHint("arrow"));
    EXPECT_EQ(console.Errors(), 0);
}

TEST_F(ObjectHints, ALoopStartsAtATouchAndUsesUpItsShows) {
    auto& hint = *pointers->Get<ClickLoppedHint>();
    EXPECT_FALSE(hint.hintLoop().IsActive());
    hint.ActionDown({}, 0);
    EXPECT_TRUE(hint.hintLoop().IsActive());
    for (int second = 0; second < 60 && hint.hintLoop().IsActive(); second++) Frames(60);

    EXPECT_FALSE(HintsManager::Instance->CanShowHint("loop"));
    hint.ActionDown({}, 0);
    EXPECT_FALSE(hint.hintLoop().IsActive());
    EXPECT_EQ(console.Errors(), 0);
}

TEST_F(ObjectHints, AShowWaitsUntilThePlayerCanSeeIt) {
    auto isShown = [this] { return pointers->Find("Manager/EatMedicine(Clone)") != nullptr; };
    pointers->SetPosition({100, 2});
    pointers->Get<ClickLoppedHint>()->ActionDown({}, 0);
    Frames(60);
    EXPECT_FALSE(isShown());

    // It also waits for another hint, unless that one is out of view.
    DynamicObject& ball = Put("Ball", {1, -3});
    HintsManager::Instance->CreateResourceHint(&ball.Host(), HintPath::PutInVaccine, "other", 1, nullptr, {})
        ->TryStartEffect();
    pointers->SetPosition({0, 2});
    Frames(60);
    EXPECT_FALSE(isShown());

    ball.Host().SetPosition({100, -3});
    Frames(60);
    EXPECT_TRUE(isShown());
}

TEST_F(ObjectHints, LeavingTheWorldEndsRunningHints) {
    pointers->Get<ClickLoppedHint>()->ActionDown({}, 0);
    Down(0, PlaceOf(Put("Ball", {1, -3})));
    Frames(30);
    Ref<Component> arrow = pointers->Get<HintScrollingArrow>(In::ActiveBelow);
    ASSERT_TRUE(arrow);
    Leave();
    Frames(60);
    EXPECT_FALSE(arrow);
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace game
