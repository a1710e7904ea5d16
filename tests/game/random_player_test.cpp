#include "game/world_test.h"

#include "engine/loop/random.h"
#include "engine/touch/touches.h"
#include "game/camera/camera_controll.h"
#include "game/registry/object_registries.h"

namespace game {

class RandomPlayer : public WorldTest {
protected:
    // One finger does something.
    static void Touch(Random& random) {
        int finger = random.Between(0, 10);
        Vector2 at{random.Between(0.0f, 1280.0f), random.Between(0.0f, 720.0f)};
        if (!Touches::IsDown(finger)) return Touches::Down(finger, at);
        int what = random.Between(0, 10);
        if (what < 6) return Touches::Move(finger, at);
        what < 9 ? Touches::Up(finger) : Touches::Cancel(finger);
    }
};

// A thousand touches of ten fingers, with saves and rides to the other floor in between.
TEST_F(RandomPlayer, LeavesAWorldThatLoadsAgainAsItWas) {
    for (uint64_t seed = 1; seed <= 5; seed++) {
        Random random(seed);
        Enter();
        const char* keys[] = {"Ball", "Cube", "Basket"};
        for (int i = 0; i < 20; i++) Put(keys[i % 3], {random.Between(-7.0f, 9.0f), random.Between(-3.0f, 4.0f)});
        size_t things = RegisterManager::Module<DynamicObjectsRegistrator>()->GetObjects().Size();
        for (int touch = 0; touch < 1000; touch++) {
            Touch(random);
            Frames(random.Between(0, 4));
            if (touch % 250 == 249) Save();
            if (touch % 100 == 99) CameraControll::Instance->SwitchFloor(random.Between(0, 2), 0, false);
        }
        Leave();
        std::string left = Stored();
        EXPECT_EQ(StoredData().DynamicObjects.size(), things);
        for (const DynamicObjectSaveData& thing : StoredData().DynamicObjects)
            EXPECT_NE(thing.Path, "") << thing.Id << " hangs in the air";
        Touches::CancelAll();
        Enter();
        Leave();
        EXPECT_EQ(Stored(), left);
        std::filesystem::remove(SaveFile());
    }
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace game
