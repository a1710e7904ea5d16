#include "game/world/selection/object_to_gui.h"

#include "folders.h"
#include "game/things/objects/object_flip.h"
#include "game/things/physics/selection_bodies.h"
#include "game/world_test.h"

namespace game {

class ObjectToGui : public WorldTest {
protected:
    void SetUp() override {
        Open({TestsFolder() / "game/world/selection/content"});
        Enter();
        look = Put("Card", {0, 0}).Get<ObjectToGuiWithVars>();
    }

    Ref<ObjectToGuiWithVars> look;
};

TEST_F(ObjectToGui, CentreIsMirroredWithTheObject) {
    EXPECT_FLOAT_EQ(look->GetSelectionCenter().x, -0.17f);
    EXPECT_FLOAT_EQ(look->GetSelectionCenter().y, 0.85f);
    look->Get<ObjectFlip>()->SetFlip(true);
    EXPECT_FLOAT_EQ(look->GetSelectionCenter().x, 0.17f);
}

// 0.85 wide in the bar: 2.125 capsules, rounded up.
TEST_F(ObjectToGui, CapsulesCoverTheWholeWidthAndPickTheObject) {
    look->CreateSelectionBody({}, 1.5f);
    auto capsules = look->Host().All<PhysicsSelectionBody>(In::Below);
    ASSERT_EQ(capsules.size(), 3u);
    EXPECT_EQ(&capsules[2]->GetRoot(), &look->Host());
    EXPECT_FLOAT_EQ(capsules[2]->GetB()->LocalPosition().y, 1.4f);
}

} // namespace game
