#include "game/world/elevator/elevator.h"

#include "engine/data/scene_load.h"
#include "game/world/elevator/elevators_registrator.h"
#include "game/world_test.h"

namespace game {

class Elevators : public WorldTest {};

TEST_F(Elevators, CarryTheObjectsInThem) {
    Enter();
    auto load = SceneLoads::Start("Lift");
    while (!load->Done()) Frames(1);
    Frames(1);
    auto call = [](int floor, bool silent) {
        RegisterManager::Module<ElevatorsRegistrator>()->MoveToFloor(floor, silent);
    };
    SceneObject& cabin = Find("Lift/Cabin");
    EXPECT_FLOAT_EQ(cabin.Position().y, -2);
    DynamicObject& ball = Put("Ball", {0.5f, 0});
    EXPECT_EQ(ball.GetSavePath(), "(Lift)/Cabin");

    struct Case {
        int floor;
        bool silent;
        float second, later; // the cabin's height then
    };
    for (Case now : {Case{1, false, -0.8f, 8}, Case{2, false, 8, 8}, Case{9, true, 8, 8}, Case{0, true, -2, -2}}) {
        call(now.floor, now.silent);
        Frames(60);
        EXPECT_NEAR(cabin.Position().y, now.second, 0.1f);
        call(now.floor, now.silent); // does not stop the ride
        Frames(200);
        EXPECT_NEAR(cabin.Position().y, now.later, 1e-4);
        EXPECT_NEAR(PlaceOf(ball).y, now.later + 0.5f, 2e-4);
    }
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace game
