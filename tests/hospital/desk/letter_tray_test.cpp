#include "game/abilities/holders/unlimited_holder.h"

#include "engine/data/resources.h"
#include "folders.h"
#include "game/world/physics/physics_body.h"
#include "game/world/snap/snapper.h"
#include "game/world_test.h"

namespace hospital {

class LetterTray : public WorldTest {
protected:
    void SetUp() override {
        Open({ContentFolder()});
        Enter();
    }
};

// The tray shows two sheets and keeps a third spot free; older sheets wait in its stack.
TEST_F(LetterTray, AnEjectedObjectMakesRoomForTheLastOneStacked) {
    SceneObject& tray = World::Copy(*Resources::LoadTemplate("Desk/LetterTray"), &Find("Floor0"));
    auto& holder = *tray.Get<UnlimitedSnapperHolder>(In::Below);
    std::vector<Snapper*> sheets;
    for (int i = 0; i < 4; i++) {
        sheets.push_back(Put("Sheet", {4, -3}).Get<Snapper>());
        holder.Snap(*sheets.back());
        Settle();
    }
    auto stacked = [&](size_t i) { return sheets[i]->Host().Parent()->Name() == "Stack"; };
    ASSERT_TRUE(stacked(0) && stacked(1));

    holder.ForcedRelease(*sheets[3]);
    Settle();
    EXPECT_EQ(ModelOf(*sheets[3]->Get<DynamicObject>()), "IdleGround");
    EXPECT_TRUE(sheets[3]->Get<PhysicsBody>()->IsEnabled());
    EXPECT_TRUE(stacked(0));
    EXPECT_FALSE(stacked(1));
    EXPECT_NEAR(sheets[1]->Host().LocalScale().x, sheets[2]->Host().LocalScale().x, 1e-3f);
    EXPECT_EQ(console.Errors(), 0);
}

// The doctor's bag has such a holder too.
TEST_F(LetterTray, AThingIsSavedWhileItShrinksIntoTheStack) {
    SceneObject& bag = Put("DoctorBag", {0, -3}).Host();
    auto& holder = *bag.Get<UnlimitedSnapperHolder>(In::Below);
    size_t things = 0;
    for (; !World::FindByName("ScaleOut"); things++) {
        holder.Snap(*Put("Thermometer", {4, -3}).Get<Snapper>());
        Frames(1);
    }
    Leave();
    Enter();
    EXPECT_EQ(World::FindByName("DoctorBag")->All<Snapper>(In::Below).size(), 1 + things); // with its own
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace hospital
