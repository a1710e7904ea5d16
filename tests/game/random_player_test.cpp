#include "game/camera/camera_controll.h"
#include "game/registry/object_registries.h"
#include "game/states/gameplay_state.h"
#include "game/states/intro_state.h"
#include "game/states/map_state.h"
#include "game/world_test.h"

#include "engine/data/scene_load.h"
#include "engine/interface/interface.h"
#include "engine/loop/random.h"
#include "engine/loop/task.h"
#include "engine/touch/touches.h"
#include "services/states/state_manager.h"

namespace game {

// One of ten fingers does something, somewhere on the screen.
static void TouchAnywhere(Random& random) {
    int finger = random.Between(0, 10);
    Vector2 at{random.Between(0.0f, 1280.0f), random.Between(0.0f, 720.0f)};
    if (!Touches::IsDown(finger)) return Touches::Down(finger, at);
    int what = random.Between(0, 10);
    if (what < 6) return Touches::Move(finger, at);
    what < 9 ? Touches::Up(finger) : Touches::Cancel(finger);
}

class RandomPlayer : public WorldTest {};

// A thousand touches, with saves and rides to the other floor in between.
TEST_F(RandomPlayer, LeavesAWorldThatLoadsAgainAsItWas) {
    for (uint64_t seed = 1; seed <= 5; seed++) {
        Random random(seed);
        Enter();
        const char* keys[] = {"Ball", "Cube", "Basket"};
        for (int i = 0; i < 20; i++) Put(keys[i % 3], {random.Between(-7.0f, 9.0f), random.Between(-3.0f, 4.0f)});
        size_t things = RegisterManager::Module<DynamicObjectsRegistrator>()->GetObjects().Size();
        for (int touch = 0; touch < 1000; touch++) {
            TouchAnywhere(random);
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

// The game as it is, from its first scene on.
class RandomPlayerInTheHospital : public testing::Test, protected TestWorld {
protected:
    void SetUp() override {
        Prepare({MEDVALE_CONTENT});
        SceneLoads::Start("First");
        WaitFor<IntroState>()->OnPlay();
        Visit();
    }
    void TearDown() override {
        Close();
        ClearTasks();
        Interface::Clear();
    }

    template <class S>
    static std::shared_ptr<S> In() {
        auto state = services::StateManager::Instance ? services::StateManager::Instance->GetState() : None::_;
        return state ? std::dynamic_pointer_cast<S>(*state) : nullptr;
    }
    template <class S>
    static std::shared_ptr<S> WaitFor() {
        for (int i = 0; i < 1000 && !In<S>(); i++) Frames(1);
        if (!In<S>()) throw Exception("waited in vain for " + ReadableName(typeid(S)));
        return In<S>();
    }
    // From the map into the playroom.
    static void Visit() {
        WaitFor<MapStateBase>()->OnLevel(0, FloorSide::Left);
        WaitFor<GameplayState>();
    }

    ConsoleRecord console;
};

TEST_F(RandomPlayerInTheHospital, LeavesItAsItWillBeFound) {
    Random random(1);
    for (int touch = 0; touch < 1000; touch++) {
        TouchAnywhere(random);
        Frames(random.Between(0, 4));
        if (In<IntroState>()) In<IntroState>()->OnPlay();
        if (In<MapStateBase>()) Visit(); // it has found the way out
    }
    Touches::CancelAll();
    WaitFor<GameplayState>()->OnMap();
    WaitFor<MapStateBase>();
    std::string left = Stored("Hospital");
    EXPECT_GT(StoredData("Hospital").DynamicObjects.size(), 0u);
    Visit();
    WaitFor<GameplayState>()->AutoSave();
    EXPECT_EQ(Stored("Hospital"), left);
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace game
