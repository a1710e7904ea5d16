#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_floorer.h"
#include "game/world/camera/camera_point_mover.h"
#include "game/world/camera/camera_user_mover.h"
#include "game/world/physics/physics_shapes.h"
#include "game/world_test.h"

#include "engine/play/frame.h"
#include "engine/touch/touches.h"

namespace game {

// The floor reaches from -10 to 10, the view 8.89 to each side of the camera.
class CameraMoves : public WorldTest {
protected:
    void SetUp() override {
        WorldTest::SetUp();
        Enter();
    }
    static float X() { return CameraControll::Instance->GetLocalPosition().x; }
    static constexpr float Limit = 10 - 5 * 16.0f / 9;
};

TEST_F(CameraMoves, WithFingersThatHoldNothing) {
    Vector2 right = OnScreen({5, 3}), left = OnScreen({4.2f, 3}), up = OnScreen({5, 4.5f});
    Touches::Down(0, right), Frames(1);
    Touches::Move(0, left), Frames(60);
    EXPECT_NEAR(X(), 0.8f, 0.01f);
    Touches::Move(0, up), Frames(60);
    EXPECT_NEAR(X(), 0, 0.01f);        // only sideways
    Touches::Down(1, left), Frames(5); // another finger doesn't make it jump
    EXPECT_NEAR(X(), 0, 0.01f);
    Touches::Up(0), Frames(5);
    EXPECT_NEAR(X(), 0, 0.01f);
    Touches::Up(1);

    // After a flick it glides on, until any finger comes down, even one that takes a thing.
    DynamicObject& ball = Put("Ball", {0, 0});
    Touches::Down(0, right), Frames(1);
    for (float i = 1; i <= 3; i++) Touches::Move(0, right - Vector2(9 * i, 0)), Frames(1);
    Touches::Up(0), Frames(1);
    float released = X();
    Frames(1);
    ASSERT_GT(X(), released + 0.005f);
    Down(0, PlaceOf(ball));
    float touched = X();
    Up(0);
    Frames(30);
    EXPECT_NEAR(X(), touched, 0.001f);

    // On a slow computer it glides hardly any farther.
    auto swiped = [right](int frames) {
        constexpr float Seconds = 0.15f, Way = 30;
        CameraControll::Instance->SwitchFloor(0, 0, true);
        Touches::Down(0, right), Frames(1);
        for (int i = 1; i <= frames; i++) {
            Touches::Move(0, right - Vector2(Way * static_cast<float>(i) / static_cast<float>(frames), 0));
            RunFrame(Seconds / static_cast<float>(frames));
        }
        Touches::Up(0);
        for (int i = 0; i < 10 * frames; i++) RunFrame(Seconds / static_cast<float>(frames));
        return X();
    };
    float usual = swiped(9); // at 60 frames a second
    EXPECT_NEAR(swiped(3), usual, 0.25f);
    EXPECT_NEAR(swiped(1), usual, 0.25f);

    // Beyond the floor's end the camera yields a little, and eases back.
    Touches::Down(0, OnScreen({5, 3})), Frames(1);
    Touches::Move(0, OnScreen({-5, 3})), Frames(60);
    EXPECT_GT(X(), Limit + 1);
    Touches::Up(0), Frames(120);
    EXPECT_NEAR(X(), Limit, 0.02f);
}

TEST_F(CameraMoves, WhenSomethingIsHeldAtTheScreensEdge) {
    DynamicObject& ball = Put("Ball", {8, 0});
    Down(0, PlaceOf(ball));
    Frames(20);
    Up(0);
    Settle();
    EXPECT_EQ(X(), 0); // it was only touched
    Down(0, PlaceOf(ball));
    Vector2 edge{1270, 400};
    Touches::Move(0, edge);
    Frames(15);
    EXPECT_GT(X(), 0.1f); // at once
    Frames(75);
    EXPECT_NEAR(X(), Limit, 0.01f);
    EXPECT_LT(Distance(OnScreen(PlaceOf(ball)), edge), 10); // still under the finger
    Up(0);
    Settle();
    EXPECT_EQ(ModelOf(ball), "IdleGround");
    EXPECT_GT(PlaceOf(ball).x, 9);
}

TEST_F(CameraMoves, ToAPointAndBackToThePlayersControl) {
    CameraControll& camera = *CameraControll::Instance;
    auto& mover = camera.ChangeMover<CameraPointMover>();
    mover.SetTargetPosition({0.9f, 2});
    Frames(120);
    EXPECT_LT(Distance(camera.GetLocalPosition(), {0.9f, 2, -50}), 0.01f);
    mover.SetBackToGameXOffset(-0.5f);
    mover.MoveToGame();
    Frames(120);
    EXPECT_LT(Distance(camera.GetLocalPosition(), {0.4f, 0, -50}), 0.01f);
    EXPECT_EQ(camera.Host().All<CameraMoverBase>(In::Object).size(), 1u);
    EXPECT_TRUE(camera.Get<CameraUserMover>());
}

TEST_F(CameraMoves, KeepsObjectsInsideTheFloor) {
    CameraFloorer& floorer = *CameraControll::Instance->Get<CameraFloorer>();
    EXPECT_FLOAT_EQ(floorer.LimitedXByCurFloor(12), 9.998f);
    EXPECT_FLOAT_EQ(floorer.LimitedYByCurFloor(0, -7), -4.998f);
    EXPECT_EQ(floorer.GetFloorByPosition({0, 5, 0}), 0); // of two equally near ones the lower
    EXPECT_EQ(floorer.GetFloorByPosition({0, 5.1f, 0}), 1);
    EXPECT_FLOAT_EQ(floorer.GetPositionForFloor(1, FloorSide::Left), -1);
    EXPECT_FLOAT_EQ(floorer.GetPositionForFloor(1, FloorSide::None), 1);
    EXPECT_FLOAT_EQ(floorer.GetPositionForFloor(2, FloorSide::Left), 0);
    std::vector<Vector2> slope{{0, 1}, {2, 3}, {2, 5}};
    for (auto [x, y] : {std::pair(-1.0f, 1.0f), {1.0f, 2.0f}, {2.0f, 5.0f}, {9.0f, 5.0f}})
        EXPECT_FLOAT_EQ(CameraFloorerEntity::Calc(x, slope), y);
}

class Onlooker final : public InteractableObject {
public:
    void ColliderEnters(PhysicsBody&, PhysicsBody&) override { m_InView++; }
    void ColliderExits(PhysicsBody&, PhysicsBody&) override { m_InView--; }
    int m_InView = 0;
};

TEST_F(CameraMoves, AndNotifiesObjectsThatComeIntoView) {
    auto& body = World::Create("Parrot").Add<PhysicsSingleCircle>();
    body.SetBodyType(PhysicsBodyType::Animation);
    body.Host().SetPosition({9.5f, 0});
    body.PostLoad();
    auto& parrot = body.Host().Add<Onlooker>();
    for (int round = 0; round < 2; round++) {
        for (float x : {0.0f, 1.0f}) {
            CameraControll::Instance->SetLocalPosition({x, 0, -50});
            Frames(3);
            EXPECT_EQ(parrot.m_InView, x == 1);
        }
        Find("View").SetActive(false); // as while the world is hidden
        EXPECT_EQ(parrot.m_InView, 0);
        Find("View").SetActive(true);
    }
}

} // namespace game
