#include "game/abilities/drawer/universal_selector.h"

#include "engine/data/json.h"
#include "engine/data/resources.h"
#include "engine/data/scene_file.h"
#include "folders.h"
#include "game/abilities/drawer/universal_selector_parts.h"
#include "game/abilities/drawer/universal_selector_view.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_zoomers.h"
#include "game/world/physics/physics_shapes.h"
#include "game/world_test.h"

namespace game {

// Its views are the children of its panel.
class ToyDrawer final : public UniversalSelectorBase {
public:
    void FirstFrameStep() override {
        UniversalSelectorBase::FirstFrameStep();
        for (SceneObject* child : m_PanelTransform->Children()) {
            auto* view = child->Get<UniversalSelectorView>();
            view->SetParent(*this);
            m_Views.push_back(view);
        }
    }
    void SetPanel(bool enable) override { m_PanelTransform->SetActive(enable); }
    std::string m_Ejected; // the last item's name
};

class ToyDrawerItem final : public UniversalSelectorEntityBase {
public:
    SceneObject* Eject(int) override {
        World::FindFirst<ToyDrawer>()->m_Ejected = Host().Name();
        return nullptr;
    }
};

// The drawer covers x from -8 to 9 and y from 1 to 4. Its long strip is 24 wide: A from -8, B from -2, C from 4.
class Drawer : public WorldTest {
protected:
    static constexpr float ScreenWidth = 10 * 16.0f / 9;

    void SetUp() override {
        Register<ToyDrawer, ToyDrawerItem>();
        Open({TestsFolder() / "game/abilities/drawer/content"});
        Enter();
        m_Drawer = World::Copy(*Resources::LoadTemplate("Drawer")).Get<ToyDrawer>();
        m_Drawer->Get<PhysicsBody>()->PostLoad();
        Frames(1);
        m_Drawer->OpenPanel();
        m_Drawer->SetView(0);
        Frames(2);
    }
    float Scrolled() const { return -Part("Panel/Long").LocalPosition().x; }
    SceneObject& Part(const char* path) const { return *m_Drawer->Host().Find(path); }

    Ref<ToyDrawer> m_Drawer;
};

TEST_F(Drawer, ShowsOneViewAndCentresAShortStrip) {
    EXPECT_FALSE(Part("Panel/Short").Active());
    EXPECT_EQ(Part("Panel/Long/C").LocalPosition().x, 12);
    m_Drawer->SetView(1);
    Frames(2);
    EXPECT_FALSE(Part("Panel/Long").Active());
    EXPECT_NEAR(Part("Panel/Short/D").LocalPosition().x, (ScreenWidth - 4) / 2, 1e-4f);
    m_Drawer->ClosePanel();
    EXPECT_FALSE(m_Drawer->IsOpened());
    EXPECT_FALSE(Part("Panel").Active());

    m_Drawer->OpenPanel();
    m_Drawer->SetView(2);
    Drag(0, {0, 3}, {0, 1.5f});
    EXPECT_EQ(m_Drawer->m_Ejected, "") << "no view is active";
}

TEST_F(Drawer, ScrollsWithTheFingerBetweenItsEndsAndGlidesAfterAFlick) {
    Drag(0, {5, 3}, {3, 3});
    EXPECT_NEAR(Scrolled(), 2, 0.01f);
    Drag(0, {7, 3}, {-7, 3});
    EXPECT_NEAR(Scrolled(), 24 - ScreenWidth, 0.01f);
    Drag(0, {-7, 3}, {7, 3});
    EXPECT_EQ(Scrolled(), 0);

    Down(0, {5, 3}), Move(0, {4.5f, 3}), Up(0);
    Frames(60);
    float rest = Scrolled();
    EXPECT_GT(rest, 1);
    Frames(60);
    EXPECT_EQ(Scrolled(), rest);
    EXPECT_EQ(m_Drawer->Host().Position().x, -8);
}

TEST_F(Drawer, EjectsOnALongPressOrAVerticalPull) {
    struct Case {
        Vector2 step;
        int frames;
        const char* ejected;
    };
    for (Case c :
         {Case{{0, 0}, 15, ""}, {{0, 0}, 30, "B"}, {{-0.4f, 0}, 30, ""}, {{-1, 0.5f}, 1, "B"}, {{-2, 0.5f}, 1, ""}}) {
        m_Drawer->ResetWindowPosition();
        Vector2 onB{1, 3};
        Down(0, onB), Move(0, onB + c.step), Frames(c.frames), Up(0);
        EXPECT_EQ(std::exchange(m_Drawer->m_Ejected, ""), c.ejected) << c.step.x << ", " << c.frames << " frames";
    }
}

TEST_F(Drawer, OnTheCameraKeepsItsPlaceOnScreenWhileThatZooms) {
    m_Drawer->Host().SetParent(&CameraControll::Instance->Host(), Keep::World);
    CameraControll::Instance->ChangeZoomer<CameraZoomerIn>().SetZoom(10);
    Frames(120);
    Drag(0, {10, 6}, {6, 6}); // outside its old touch shape
    EXPECT_NEAR(Scrolled(), 2, 0.01f);
}

TEST_F(Drawer, ATabStartsUnselectedAndLiftsItsIconWhenSelected) {
    SceneObject& tab = World::Create("Tab");
    for (const char* name : {"On", "Off", "Icon"}) World::Create(name, &tab);
    auto& button = tab.Add<UniversalSelectorViewButton>();
    Json fields(R"({"m_Selected": "On", "m_NotSelected": "Off", "m_Icon": "Icon", "m_SelectedIconDisplace": [0, 1]})");
    ASSERT_EQ(ReadFields(fields.Root(), button), Faults());
    auto look = [&tab] {
        return std::tuple(tab.Find("On")->Active(), tab.Find("Off")->Active(), tab.Find("Icon")->LocalPosition().y);
    };
    Frames(1);
    EXPECT_EQ(look(), std::tuple(false, true, 0));
    button.SetSelected(true);
    EXPECT_EQ(look(), std::tuple(true, false, 1));
}

} // namespace game
