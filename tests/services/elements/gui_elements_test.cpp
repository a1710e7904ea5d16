/*
 * Checks how docks react to GuiElementsManager, which keeps track of the owners that hide an
 * element, by the element's key. An element is visible while no owner hides it, and a dock also
 * hides along with the element that its group key names. The tests reach the manager through its
 * Instance, so SetUp() creates it before a dock is added or a status set.
 */
#include "services/elements/gui_elements_manager.h"

#include "engine/basics/time.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "frames.h"
#include "services/elements/gui_collider_docks.h"

#include <gtest/gtest.h>

namespace services {

class GuiElements : public testing::Test {
protected:
    void SetUp() override { World::Create("Manager").Add<GuiElementsManager>(); }
    void TearDown() override { World::Clear(); }

    static GuiElementsManager& Manager() { return *GuiElementsManager::Instance; }
    template <class Dock>
    static Dock& AddDock(std::string key, std::string groupKey = {}) {
        SceneObject& object = World::Create(key);
        auto& dock = object.Add<Dock>();
        dock.m_Key = std::move(key);
        dock.m_GroupKey = std::move(groupKey);
        dock.m_Collider = &object.Add<BoxCollider>();
        return dock;
    }
};

TEST_F(GuiElements, HideUntilEveryOwnerHasReleasedThem) {
    auto& dock = AddDock<GuiColliderBasedDock>("Dock");
    auto& member = AddDock<GuiColliderBasedDock>("Home", "Dock");
    auto shown = [&] { return std::pair(dock.m_Collider->Enabled(), member.m_Collider->Enabled()); };

    Manager().SetElementStatus("Dock", "CleanDialog", true);
    // An owner counts once however often it hides an element, so its single release below is
    // enough.
    Manager().SetElementStatus("Dock", "CleanDialog", true);
    Manager().SetElementStatus("Dock", "ExitDialog", true);
    EXPECT_EQ(shown(), std::pair(false, false));
    Manager().SetElementStatus("Dock", "CleanDialog", false);
    EXPECT_FALSE(Manager().GetVisualState("Dock"));
    Manager().SetElementStatus("Dock", "ExitDialog", false);
    EXPECT_EQ(shown(), std::pair(true, true));

    // A group works one way: hiding the member leaves the dock it belongs to visible.
    Manager().SetElementStatus("Home", "State", true);
    EXPECT_EQ(shown(), std::pair(true, false));
    Manager().SetElementStatus("Never hidden", "State", false);
    EXPECT_TRUE(Manager().GetVisualState("Never hidden"));
}

TEST_F(GuiElements, SlideInAndAcceptTouchesOnceTheyHaveArrived) {
    auto& dock = AddDock<GuiPhysicsBasedTweenDock>("MapHome");
    dock.m_Transform = &dock.Host();
    dock.m_Hidden = {0, -5, 0};
    dock.m_Visible = {0, 1, 0};
    dock.m_Time = 5;
    // Off at first, so that it's the arrival that has to turn it on.
    dock.m_Collider->SetEnabled(false);

    Frames(1);
    EXPECT_EQ(dock.Host().LocalPosition(), dock.m_Hidden);
    Frames(200);
    EXPECT_EQ(dock.Host().LocalPosition(), dock.m_Visible);
    EXPECT_TRUE(dock.m_Collider->Enabled());

    Manager().SetElementStatus("MapHome", "State", true);
    // Touches stop at once, before the dock has moved.
    EXPECT_FALSE(dock.m_Collider->Enabled());
    Frames(10);
    Manager().SetElementStatus("MapHome", "State", false);
    Frames(10); // still waiting to slide in
    // Has to call off the slide that is still waiting, or the dock would end up visible.
    Manager().SetElementStatus("MapHome", "State", true);
    Frames(200);
    EXPECT_EQ(dock.Host().LocalPosition(), dock.m_Hidden);
    EXPECT_FALSE(dock.m_Collider->Enabled());
}

} // namespace services
