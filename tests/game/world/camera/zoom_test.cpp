#include "engine/data/resources.h"
#include "folders.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_zoomers.h"
#include "game/world_test.h"

namespace game {

class Zoom : public WorldTest {
protected:
    void SetUp() override {
        Open({TestsFolder() / "game/world/camera/content"});
        Enter();
    }
    static CameraControll& Controller() { return *CameraControll::Instance; }
};

TEST_F(Zoom, TheLargestRegionWinsAndNoneZoomsIn) {
    World::Copy(*Resources::LoadTemplate("Regions"), &Controller().Host());
    auto& zoomer = Controller().ChangeZoomer<CameraZoomer>();
    struct Case {
        Vector2 position;
        float size;
    };
    for (Case c : {Case{{0, 0}, 5}, {{7, 0}, 5}, {{8, 0}, 6}, {{15, -1}, 7}, {{0, 2}, 6}, {{15, 2}, 6}, {{15, 9}, 8}})
        EXPECT_NEAR(zoomer.GetOrthoSize(c.position), c.size, 1e-4f) << c.position.x << ", " << c.position.y;
}

TEST_F(Zoom, TimedZoomersWaitThenMoveAndHandBack) {
    auto& zoomIn = Controller().ChangeZoomer<CameraZoomerIn>();
    zoomIn.SetZoom(2);
    zoomIn.SetDelay(0.5f);
    Frames(30);
    EXPECT_EQ(Controller().GetOrthoSize(), 5);
    Frames(30);
    EXPECT_NEAR(Controller().GetOrthoSize(), 3.5f, 0.06f);
    Frames(40);
    EXPECT_EQ(Controller().Host().LocalScale(), Vector3(0.4f, 0.4f, 1));

    Ref<CameraZoomerOut> zoomOut = &Controller().ChangeZoomer<CameraZoomerOut>();
    Frames(65);
    EXPECT_EQ(Controller().GetOrthoSize(), 5);
    EXPECT_FALSE(zoomOut);
    EXPECT_NE(Controller().Get<CameraZoomer>(), nullptr);
}

TEST_F(Zoom, SecondaryCamerasKeepTheirPictureInPlaceAtTheScreensEdge) {
    SceneObject& screens = World::Copy(*Resources::LoadTemplate("Screens"));
    Camera &clipping = *screens.Find("Clipping")->Get<Camera>(), &tv = *screens.Find("Television")->Get<Camera>();
    for (float x : {0.0f, -9.5f, 9.5f}) {
        for (const char* corner : {"Low", "High"})
            screens.Find(corner)->SetLocalPosition(corner[0] == 'L' ? Vector3(x - 2, 0, 0) : Vector3(x + 2, 2, 0));
        Frames(1);
        Vector2 point(x + 1, 1.5f); // the television's picture is three times as large as its rectangle
        EXPECT_LT(Distance(clipping.WorldToScreen(point), OnScreen(point)), 1.5f) << x;
        EXPECT_LT(Distance(tv.WorldToScreen({103, 1.5f, 0}), OnScreen(point)), 1.5f) << x;
        EXPECT_TRUE(clipping.Enabled() && tv.Enabled());
    }
    screens.SetPosition({10, 0, 0});
    Frames(1);
    EXPECT_FALSE(clipping.Enabled() || tv.Enabled());
    screens.SetPosition({});
    Frames(1);
    EXPECT_TRUE(clipping.Enabled() && tv.Enabled());
}

} // namespace game
