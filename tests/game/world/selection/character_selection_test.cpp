#include "game/world/physics/physics_body.h"
#include "game/world/registry/project_misc.h"
#include "game/world/selection/bar_test.h"
#include "game/world/selection/object_to_gui.h"
#include "game/world/selection/selection_background.h"

namespace game {

class SelectionBar : public BarTest {
protected:
    DynamicObject& Stow(const std::string& key = "Card") {
        DynamicObject& thing = Put(key, {0, 0});
        bar->Stow(*thing.Get<ObjectToGUIBase>(), {100, 0, 0});
        return thing;
    }
    bool IsListed(const DynamicObject& thing) { return bar->IsObjectInGui(*thing.Get<ObjectToGUIBase>()); }
};

TEST_F(SelectionBar, HandsTheFingerOverOnlyForAHoldOrAnUpwardPull) {
    struct Row {
        const char* gesture;
        Vector2 way;
        int frames;
        const char* model;
    } rows[] = {{"short press", {0, 0}, 25, "Selector"},  {"hold", {0.3f, 0}, 35, "InputDown"},
                {"pull", {0.8f, 0.6f}, 2, "InputDown"},   {"slanting swipe", {1.1f, 0.6f}, 60, "Selector"},
                {"push down", {0, -0.6f}, 5, "Selector"}, {"swipe and rest", {0.6f, 0}, 60, "Selector"}};
    DynamicObject& card = Stow();
    for (const Row& row : rows) {
        Vector2 at = PlaceOf(card);
        Down(0, at);
        Move(0, at + row.way);
        Frames(row.frames);
        EXPECT_EQ(ModelOf(card), row.model) << row.gesture;
        Up(0);
        Settle();
        ASSERT_EQ(ModelOf(card), "Selector") << row.gesture;
    }
}

TEST_F(SelectionBar, AFlickGlidesOnAndTheRowReturnsWhenItGetsShorter) {
    Refs<DynamicObject> cards;
    for (int i = 0; i < 20; i++) cards.push_back(&Stow());
    float end = bar->GetObjectsWidth() - bar->GetScreenWidth();
    Down(0, {5, -4});
    Move(0, {4.5f, -4});
    Move(0, {4, -4});
    Up(0);
    Settle();
    EXPECT_GT(bar->GetWindowPosition(), 2);
    EXPECT_LT(bar->GetWindowPosition(), 5);

    Drag(0, {8, -4}, {-8, -4});
    EXPECT_FLOAT_EQ(bar->GetWindowPosition(), end);
    for (size_t i = 0; i < 15; i++) ProjectMisc::SafeDestroyObject(&cards[i]->Host());
    Frames(200);
    EXPECT_EQ(bar->GetWindowPosition(), 0);
}

TEST_F(SelectionBar, AThingCarriedThroughItComesOutAsItWas) {
    DynamicObject& card = Put("Card", {4.5f, 1}); // on the table
    Down(0, PlaceOf(card));
    Move(0, {0, -4});
    Frames(30);
    EXPECT_TRUE(IsListed(card));
    EXPECT_FALSE(card.Get<PhysicsBody>()->IsEnabled());
    Move(0, {0, 1});
    Frames(30);
    EXPECT_FALSE(IsListed(card));
    EXPECT_TRUE(card.Get<PhysicsBody>()->IsEnabled());
    EXPECT_FLOAT_EQ(card.Host().Scale().y, 1);
}

TEST_F(SelectionBar, ATapThatEndsOverItPutsAClickDragThingInItsSlot) {
    DynamicObject& card = Put("TapCard", {4.5f, 1});
    Down(0, PlaceOf(card));
    Move(0, {4.5f, -4});
    Up(0);
    Settle();
    EXPECT_TRUE(IsListed(card));
    EXPECT_EQ(ModelOf(card), "Selector");
}

TEST_F(SelectionBar, SkipsASavedIdWithoutAnObject) {
    DynamicObject &first = Put("Card", {0, 0}), &second = Put("Card", {2, 0});
    CharacterSelectionMicroSaveData state;
    state.Characters = {first.GetId(), "gone", second.GetId()};
    bar->ApplyState(state);
    Frames(2);
    EXPECT_EQ(bar->GetGUIObjects().size(), 2u);
    EXPECT_EQ(ModelOf(second), "Selector");
    EXPECT_EQ(console.Errors(), 0);
}

TEST_F(SelectionBar, ATileWithoutWidthIsReportedAndNotRepeated) {
    SceneObject& row = World::Copy(*Resources::LoadTemplate("FlatBackground"), &bar->Host());
    row.Get<DynamicCharacterSelectionBackground>()->ToggleDynamicBG();
    Frames(2);
    EXPECT_EQ(row.Children().size(), 1u);
    EXPECT_EQ(console.Errors(), 1);
}

} // namespace game
