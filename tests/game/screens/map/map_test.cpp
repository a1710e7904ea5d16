/*
 * Plays the game's own map with simulated fingers and a moving camera. SetUp loads the map and its
 * buttons, opens it and waits until it stands still; from then on a chosen floor lands in
 * m_Chosen. The tests touch places worked out from the objects' positions on the screen, let
 * frames pass, and look at the chosen floors, sizes and camera values. Screen size, frame time and
 * touches are shared by the whole program, so they are set up or cleared for each test.
 */
#include "game/screens/map/map.h"

#include "engine/basics/time.h"
#include "engine/data/files.h"
#include "engine/data/scene_load.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/interface/canvas.h"
#include "engine/interface/interface.h"
#include "engine/interface/rectangle.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/play/places.h"
#include "engine/touch/touches.h"
#include "engine/window/screen.h"
#include "folders.h"
#include "game/screens/map/gui_collider_sprites_based_dock.h"
#include "game/screens/map/map_camera_controll.h"
#include "game/screens/map/map_island_button.h"
#include "services/content_test.h"
#include "services/elements/gui_elements_manager.h"

namespace game {

// A control that is parked far away while hidden, and grows as the camera zooms out.
constexpr const char* ControlJson = R"({ "name": "Control", "components": {
    "MapIslandButtonAdvancedSlave": { "m_AutoScaleTransform": "." },
    "GuiColliderSpritesBasedDock": { "m_Key": "MapZoom", "m_ScaleOff": true, "m_SpritesTransform": "./Sign" } },
  "children": [ { "name": "Sign", "at": [2, 0], "components": { "SpriteRenderer": {} } } ] })";

// The game's own map with its buttons, in its open state, without the rest of the game.
class MapTest : public services::ContentTest {
protected:
    static void SetUpTestSuite() { ContentTest::SetUpTestSuite(); }
    void SetUp() override {
        ContentTest::SetUp();
        // The test's own template lies in a temporary folder that is opened along with the game's
        // content, so Copy finds it by name.
        auto folder = std::filesystem::path(testing::TempDir()) / "map_test";
        WriteFile(folder / "templates/Control.json", ControlJson);
        Resources::Open({ContentFolder(), folder});
        Screen::SetSize(1280, 720);
        // Time must advance by frames rather than by the clock, or waiting for a number of frames
        // would prove nothing.
        Time::FollowFrames();
        Copy("GuiElementsManager");
        m_Screen = &World::Create("Screen");
        m_Screen->Add<Canvas>();
        World::Copy(*Resources::LoadTemplate("LargeDataPrefabs/MapButtons"), m_Screen.Get());
        auto load = SceneLoads::Start("Map");
        while (!load->Done()) Frames(1);
        Map::Instance->ScaleMap(true);
        Frames(100); // the map has grown, and the buttons have slid in
        for (Ref<ChooseFloorButton> button : Map::Instance->ChooseFloorButtons())
            button->OnClickEvent +=
                [this](const ChooseFloorButton::FloorData& chosen) { m_Chosen.push_back(chosen.floor); };
    }
    void TearDown() override {
        ContentTest::TearDown();
        Touches::Clear();
        Interface::Clear();
    }

    // Throws if the object has no point on the screen, so a test cannot go on with a wrong place.
    static Vector2 PlaceOf(const char* name) { return ScreenPoint(*World::FindByName(name)).value(); }
    // The ten frames let the buttons notice the finger and their animations move on.
    static void Down(Vector2 at) { Touches::Down(0, at), Frames(10); }
    static void Move(Vector2 at) { Touches::Move(0, at), Frames(10); }
    static void Up() { Touches::Up(0), Frames(10); }
    // Hands out the floors chosen since the last call and empties the list, so that each check
    // sees only its own.
    std::vector<int> Chosen() { return std::exchange(m_Chosen, {}); }
    static float SignSize() { return World::Find("Map/Background/Island/Playroom/Sign")->LocalScale().x; }

    Ref<SceneObject> m_Screen;
    std::vector<int> m_Chosen;
};

TEST_F(MapTest, AFloorIsChosenByLiftingTheFingerOnItsRoom) {
    Vector2 room = PlaceOf("Playroom"), besideTheSign = room + Vector2{100, 30};
    Down(besideTheSign);
    // The sign shrinks as soon as the finger is down, but the floor counts as chosen only when it
    // lifts.
    EXPECT_LT(SignSize(), 0.95f);
    EXPECT_EQ(Chosen(), std::vector<int>());
    Up();
    EXPECT_EQ(Chosen(), std::vector{0});
    // Coming back does not help: leaving the room once ends the press.
    Down(room), Move({30, 30}), Move(room), Up();
    EXPECT_EQ(Chosen(), std::vector<int>()) << "it had left the room";
    EXPECT_FLOAT_EQ(SignSize(), 1);

    // It has number 1 and stays down, while finger 0 must still be able to choose floors.
    Touches::Down(1, PlaceOf("Home")); // a palm rests there
    Frames(10);
    Down(PlaceOf("GermKitchen")), Up();
    Down(PlaceOf("Ward")), Up();
    EXPECT_EQ(Chosen(), (std::vector{3, 2}));
}

TEST_F(MapTest, AnObjectInFrontOfAFloorBlocksTouches) {
    Vector2 room = PlaceOf("Playroom");
    Down(room);
    // As large as the screen, so it covers the room while the finger is still down there.
    SceneObject& window = World::Create("Window", m_Screen.Get());
    window.Add<SpriteGraphic>();
    window.Get<Rectangle>()->SetSizeDelta({1280, 720});
    Frames(20);
    EXPECT_FLOAT_EQ(SignSize(), 1) << "a window opened under the finger";
    Up();
    Down(room), Up();
    // The window is gone, so from here on only the element's status can block the press.
    window.SetActive(false);
    GuiElementsManager::Instance->SetElementStatus("MapHome", "State", true);
    Down(room), Up();
    // One check for three presses: under the new window, under the open one, and with the status
    // set.
    EXPECT_EQ(Chosen(), std::vector<int>());
}

TEST_F(MapTest, TheCameraSeesMoreFromFartherAway) {
    MapCameraControll& camera = *MapCameraControll::Instance;
    SceneObject &minus = *World::FindByName("Away"), &plus = *minus.Parent()->Find("Nearer");
    struct Case {
        float asked, zoom, depth;
        bool offersMinus;
    };
    // The zoom is limited to -0.2 up to 1, and the depths follow 7 - 30 * zoom: 0.6 gives 7 - 18 =
    // -11. The two buttons change places just above 0.6.
    for (Case c :
         {Case{-1, -0.2f, 13, true}, {0.6f, 0.6f, -11, true}, {0.61f, 0.61f, -11.3f, false}, {2, 1, -23, false}}) {
        camera.SetZoom(c.asked);
        EXPECT_FLOAT_EQ(camera.GetZoom(), c.zoom);
        EXPECT_NEAR(camera.Host().LocalPosition().z, c.depth, 1e-4f);
        EXPECT_EQ(minus.ActiveSelf(), c.offersMinus) << c.asked;
        EXPECT_EQ(plus.ActiveSelf(), !c.offersMinus) << c.asked;
    }
    Frames(1);
    EXPECT_NEAR(camera.GetOrthoSize(), 10, 1e-3f) << "the whole island, at half the size";
    Screen::SetSize(1024, 768);
    Frames(1);
    // Half the height times two times the side ratio is the width. At 16:9 that is 20 * 16 / 9,
    // about 35.6, so at 4:3 half the height has to grow to about 13.3.
    EXPECT_NEAR(camera.GetOrthoSize() * 2 * 4 / 3, 10 * 2 * 16 / 9.0f, 1e-3f) << "as wide as before";
}

TEST_F(MapTest, AControlFadesAndGrows) {
    SceneObject& control = Copy("Control");
    SceneObject& sign = *control.Child(0);
    // Before its first frame the sign is parked far away. It then returns to the place from its
    // template and fades in there.
    EXPECT_EQ(sign.LocalPosition(), Vector3(1000, 1000, 1000));
    Frames(3);
    EXPECT_EQ(sign.LocalPosition(), Vector3(2, 0, 0));
    EXPECT_LT(sign.Get<SpriteRenderer>()->m_Color.a, 0.5f);
    Frames(20);
    EXPECT_EQ(sign.Get<SpriteRenderer>()->m_Color.a, 1);
    // A status set for its key hides the control, and after the fade it is parked again.
    GuiElementsManager::Instance->SetElementStatus("MapZoom", "State", true);
    Frames(20);
    EXPECT_EQ(sign.LocalPosition(), Vector3(1000, 1000, 1000));

    auto& slave = *control.Get<MapIslandButtonAdvancedSlave>();
    // The scale stays at 1 up to a zoom of 0.23 and grows from there. It applies to the control
    // itself, as its template names "." as the transform to scale.
    for (auto [zoom, scale] : {std::pair{-0.2f, 1.0f}, {0.23f, 1.0f}, {1.0f, 1.924f}}) {
        slave.SetZoom(zoom);
        EXPECT_NEAR(control.LocalScale().x, scale, 1e-4f) << zoom;
    }
}

TEST_F(MapTest, ADelayedDisableShrinksTheMapAfterASecond) {
    const SceneObject& button = Map::Instance->ChooseFloorButtons()[0]->Host();
    float open = button.Scale().x;
    Map::Instance->DisableDelayed();
    // One second at 60 frames. The size must not have changed at all by then, and only the frames
    // after it may show the shrinking.
    Frames(60);
    EXPECT_EQ(button.Scale().x, open);
    Frames(100);
    EXPECT_LT(button.Scale().x, open);
}

} // namespace game
