#include "game/world/buttons/gui_physics_body_dock.h"

#include "engine/data/resources.h"
#include "folders.h"
#include "game/world/physics/physics_buttons.h"
#include "game/world_test.h"
#include "services/elements/gui_elements_manager.h"

namespace game {

class ScreenButtons : public WorldTest {
protected:
    void SetUp() override {
        Open({TestsFolder() / "game/world/buttons/content"});
        World::Create("Elements").Add<GuiElementsManager>();
        Enter();
        m_Sign = &World::Copy(*Resources::LoadTemplate("Sign"));
    }
    static void Hide(bool hidden) { GuiElementsManager::Instance->SetElementStatus("Sign", "test", hidden); }
    SceneObject* m_Sign = nullptr;
};

TEST_F(ScreenButtons, CanBeTouchedOnlyOnceTheyHaveArrived) {
    auto& body = *m_Sign->Get<PhysicsBody>();
    body.PostLoad();
    Hide(true);
    Frames(120);
    EXPECT_FALSE(body.IsEnabled());
    EXPECT_NEAR(body.Host().LocalPosition().y, -9, 1e-3);
    Hide(false);
    Frames(30);
    EXPECT_FALSE(body.IsEnabled()) << "it waits a little, then it is on its way";
    Frames(150);
    EXPECT_TRUE(body.IsEnabled());
    EXPECT_NEAR(body.Host().LocalPosition().y, 2, 1e-3);
    Hide(true);
    EXPECT_FALSE(body.IsEnabled());
}

TEST_F(ScreenButtons, AShapedButtonFollowsItsObjectOnlyWhileEnabled) {
    auto& buttons = World::Create("Buttons").Add<PhysicsButtons>();
    SceneObject& object = World::Create("Arrow");
    auto& body = object.Add<PhysicsButtonCollider>();
    body.SetCollider(&object.Add<BoxCollider>());
    body.PostLoad();
    Frames(2);
    auto followsTo = [&](Vector2 place) {
        object.SetPosition(place);
        buttons.RefreshButtons();
        return body.Collides(place);
    };
    EXPECT_TRUE(followsTo({3, 0}));
    body.SetEnabled(false);
    EXPECT_FALSE(followsTo({6, 0}));
}

} // namespace game
