#include "game/abilities/tools/universal_hit_tool.h"

#include "folders.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world_test.h"

namespace game {

class Nail final : public UniversalToolHitTarget {
public:
    int m_Blows = 0;
    void Hit(Vector3) override { m_Blows++; }
    bool IsAvailable() override { return m_Blows < 3; }
};

class Hammer final : public UniversalHitTool<Nail> {};

// The hammer is held against the nail.
class HitTool : public WorldTest {
protected:
    void SetUp() override {
        Register<Nail>();
        Register<Hammer>();
        Open({ContentFolder().parent_path() / "tests/game/abilities/tools/content"});
        Enter();
        nail = Put("Nail", {1, -3}).Get<Nail>();
        DynamicObject& hammer = Put("Hammer", {7, -3});
        head = hammer.Host().Find("Shift/Head");
        Down(0, PlaceOf(hammer));
        Move(0, nail->Host().Position().XY());
        Frames(30);
    }

    bool HeadRests() const { return std::abs(std::remainder(head->LocalAngles().z, 360.0f)) < 0.1f; }

    Ref<Nail> nail;
    Ref<SceneObject> head;
};

TEST_F(HitTool, StrikesUntilTheTargetIsNoLongerAvailable) {
    EXPECT_EQ(nail->m_Blows, 1);
    Frames(300);
    EXPECT_EQ(nail->m_Blows, 3);
    EXPECT_TRUE(HeadRests());
}

TEST_F(HitTool, StopsWhenItIsReleased) {
    Up(0);
    Frames(120);
    EXPECT_EQ(nail->m_Blows, 1);
    EXPECT_TRUE(HeadRests());
}

TEST_F(HitTool, StopsWhenTheTargetIsDestroyed) {
    World::Destroy(&nail->Host());
    Frames(120);
    EXPECT_TRUE(HeadRests());
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace game
