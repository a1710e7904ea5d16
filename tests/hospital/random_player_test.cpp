#include "game/screens/states/gameplay_state.h"
#include "game/screens/states/intro_state.h"
#include "game/screens/states/map_state.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_floorer.h"
#include "game/world/drag/drag_objects_registrator.h"
#include "game/world/input/input_manager.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/registry/object_registries.h"
#include "game/world/registry/project_misc.h"
#include "game/world/snap/snapper_holder.h"
#include "game/world_test.h"

#include "engine/maths/random.h"
#include "engine/touch/touches.h"
#include "hospital/random_play.h"
#include "hospital/running_hospital.h"

namespace hospital {

class RandomPlayer : public WorldTest {};

// A thousand touches, with saves and rides to the other floor in between.
TEST_F(RandomPlayer, LeavesAWorldThatLoadsAgainAsItWas) {
    for (uint64_t seed = 1; seed <= 5; seed++) {
        Random random(seed);
        Enter();
        const char* keys[] = {"Ball", "Cube", "Basket", "Cart"};
        for (int i = 0; i < 20; i++) Put(keys[i % 4], {random.Between(-7.0f, 9.0f), random.Between(-3.0f, 4.0f)});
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

// Misbehaves in some way in every callback that it receives.
class Gremlin final : public InteractableObject {
public:
    static inline Random m_Random{1};
    void ActionDown(Vector3, int) override { Play(); }
    void ActionStay(Vector3) override { Play(); }
    void ActionUp(Vector3) override { Play(); }
    void ColliderEnters(PhysicsBody&, PhysicsBody&) override { Play(); }
    void ColliderExits(PhysicsBody&, PhysicsBody&) override { Play(); }

private:
    static void Play() {
        auto things = RegisterManager::Module<DynamicObjectsRegistrator>()->GetObjectsArrayCopy();
        if (things.size() < 10) return;
        DynamicObject& thing = *things[static_cast<size_t>(m_Random.Between(0, static_cast<int>(things.size())))];
        switch (m_Random.Between(0, 50)) {
        case 0: return ProjectMisc::SafeDestroyObject(&thing.Host());
        case 1: return World::DestroyNow(&thing.Host());
        case 2: return InputManager::Instance->ForceAllUpHard();
        case 3: return InputManager::Instance->ForceAllUpSoft();
        case 4: return InputManager::Instance->ForcedUpSoft(thing.Host());
        case 5: return CameraControll::Instance->SwitchFloor(m_Random.Between(0, 2), 0, m_Random.Between(0, 2) == 0);
        case 6: return thing.RunChilds<SnapperHolder>([](SnapperHolder& holder) { holder.ReleaseForced(); });
        case 7: return thing.Get<BehaviourModelBase>()->InstantFinalization();
        }
    }
};

TEST_F(RandomPlayer, SurvivesMisbehavingComponents) {
    Enter();
    Random random(1);
    Gremlin::m_Random.Seed(1);
    const char* keys[] = {"Ball", "Cube", "Basket", "Cart", "Radio"};
    for (int touch = 0; touch < 3000; touch++) {
        while (RegisterManager::Module<DynamicObjectsRegistrator>()->GetObjects().Size() < 20)
            Put(keys[random.Between(0, 5)], {random.Between(-7.0f, 9.0f), random.Between(-3.0f, 4.0f)})
                .Host()
                .Add<Gremlin>();
        TouchAnywhere(random);
        Frames(random.Between(0, 4));
    }
    Touches::CancelAll();
    Settle(), Settle();
    EXPECT_TRUE(RegisterManager::Module<DragObjectsRegistrator>()->GetObjects().Empty());
    for (const Ref<DynamicObject>& thing : RegisterManager::Module<DynamicObjectsRegistrator>()->GetObjectsArrayCopy())
        EXPECT_TRUE(ModelOf(*thing).starts_with("Idle")) << thing->GetId() << " " << ModelOf(*thing);
    DynamicObject& ball = Put("Ball", CameraControll::Instance->GetLocalPosition().XY());
    Down(0, PlaceOf(ball));
    EXPECT_EQ(ModelOf(ball), "InputDown") << "the fingers are still free";
    EXPECT_EQ(console.Errors(), 0);
}

class RandomPlayerInTheHospital : public testing::Test, protected RunningHospital {
protected:
    void SetUp() override {
        Start();
        Visit();
    }
    void TearDown() override { Stop(); }

    static bool IsPutAway(const Ref<DynamicObject>& thing) {
        return !thing->Host().Active() || thing->Host().IsBelow(Find("Hidden objects"));
    }

    ConsoleRecord console;
};

TEST_F(RandomPlayerInTheHospital, LeavesAWorldThatReloadsUnchanged) {
    Random random(1);
    for (int touch = 0; touch < 1000; touch++) {
        TouchAnywhere(random);
        Frames(random.Between(0, 4));
        if (CurrentState<IntroState>()) CurrentState<IntroState>()->OnPlay();
        if (CurrentState<MapStateBase>()) Visit(); // a random touch left the hospital
    }
    Touches::CancelAll();
    WaitFor<GameplayState>()->OnMap();
    WaitFor<MapStateBase>();
    std::string left = Stored("Hospital");
    EXPECT_GT(StoredData("Hospital").DynamicObjects.size(), 0u);
    Visit();
    WaitFor<GameplayState>()->AutoSave();
    EXPECT_EQ(Stored("Hospital"), left);
    EXPECT_EQ(console.Count("Save. ") + console.Count("Load. "), 0) << "something could not be kept or made again";
    EXPECT_EQ(console.Errors(), 0);
}

// Drags objects on all floors to anywhere on the screen. Afterwards a finger must still be able to reach each one.
TEST_F(RandomPlayerInTheHospital, LeavesNoObjectOutOfReach) {
    Random random(1);
    CameraControll& camera = *CameraControll::Instance;
    CameraFloorer& floorer = *camera.Get<CameraFloorer>();
    int taken = 0;
    for (int drag = 0; drag < 300; drag++) {
        std::vector<Ref<DynamicObject>> things = MovableThings();
        std::erase_if(things, IsPutAway);
        DynamicObject& thing = *things[static_cast<size_t>(random.Between(0, static_cast<int>(things.size())))];
        int floor = floorer.GetFloorByPosition(thing.Host().Position());
        if (floor != floorer.GetCurrentFloor()) camera.SwitchFloor(floor, 0, true);
        camera.SetLocalPosition(floorer.LimitPositionForCamera(false, {PlaceOf(thing).x, camera.GetLocalPosition().y}));
        Frames(1);
        Down(0, PlaceOf(thing));
        taken += ModelOf(thing) == "InputDown";
        Touches::Move(0, {random.Between(0.0f, 1280.0f), random.Between(0.0f, 720.0f)});
        Frames(random.Between(1, 40));
        Up(0);
        Frames(random.Between(1, 60));
        if (CurrentState<MapStateBase>()) FAIL() << "a thing lies behind the way out";
    }
    EXPECT_GT(taken, 200);
    Settle();
    EXPECT_EQ(OutOfReach(), std::vector<std::string>());
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace hospital
