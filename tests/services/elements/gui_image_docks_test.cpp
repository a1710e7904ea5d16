/*
 * Builds docks from JSON text, runs frames and checks where their child has slid, whether it is
 * active and takes touches, and how things are scaled. Make() wraps the given components in a
 * template, which loads as an object with one child, Slide. Hide() then plays the part of an owner
 * at the manager. SetUp() copies the manager first, because Make() replaces the game's content by
 * a folder of its own.
 */
#include "services/elements/gui_image_docks.h"

#include "engine/interface/canvas.h"
#include "engine/touch/touches.h"
#include "engine/window/screen.h"
#include "services/content_test.h"
#include "services/elements/gui_elements_manager.h"

namespace services {

// Builds docks from data, under a canvas.
class GuiDocks : public ContentTest {
protected:
    void SetUp() override {
        ContentTest::SetUp();
        Copy("GuiElementsManager");
    }
    void TearDown() override {
        ContentTest::TearDown();
        // The size is shared, and tests here change it.
        Screen::SetSize(1280, 720);
    }
    static SceneObject& Make(const std::string& components) {
        auto folder = DataFolder() / "content";
        WriteFile(folder / "templates/Dock.json",
                  R"({"name": "Dock", "components": {"Rectangle": {}, )" + components +
                      R"(}, "children": [{"name": "Slide", "components": {"Rectangle": {}, "SpriteGraphic": {}}}]})");
        // Opened afresh, since a test may write Dock.json again for its next case.
        Resources::Close();
        Resources::Open({folder});
        return Copy("Dock");
    }
    static void Hide(bool hide) { GuiElementsManager::Instance->SetElementStatus("Dock", "Test", hide); }
};

TEST_F(GuiDocks, DeactivateAnObjectWhileTheyAreHidden) {
    // Both kinds of dock have to behave alike, though their fields are spelt differently.
    const char* cases[] = {
        R"("GuiImageBasedTweenDock": {"m_Key": "Dock", "m_PhysicsImage": "./Slide", "m_Transform": "./Slide",
           "m_DisableTransformIfHidden": true, "m_DisableTransform": "./Slide", "m_Hidden": [0, 50, 0], "m_Time": 0.5})",
        R"("GuiImageBasedAnchoredPositionDock": {"m_Key": "Dock", "m_PhysicsImage": "./Slide", "_transform": "./Slide",
           "_disableTransformIfHidden": true, "_disableTransform": "./Slide", "_hidden": [0, 50, 0], "_duration": 0.5})",
    };
    for (const char* components : cases) {
        SceneObject& slide = *Make(components).Child(0);
        // Placed at its hidden position on creation, before a frame runs.
        EXPECT_EQ(slide.LocalPosition().y, 50);
        Frames(120);
        EXPECT_EQ(slide.LocalPosition().y, 0);
        EXPECT_TRUE(slide.Get<Graphic>()->m_TakesTouches);

        Hide(true);
        EXPECT_FALSE(slide.Get<Graphic>()->m_TakesTouches);
        // Stays active until the slide is over, or it would vanish at once.
        EXPECT_TRUE(slide.Active());
        Frames(120);
        EXPECT_EQ(slide.LocalPosition().y, 50);
        EXPECT_FALSE(slide.Active());
        Hide(false);
        EXPECT_TRUE(slide.Active());

        Frames(5);
        World::DestroyNow(slide.Parent()->Get<GuiFilterElementBase>()); // while it slides: nothing may call it any more
        Frames(60);
        World::DestroyNow(slide.Parent());
    }
}

TEST_F(GuiDocks, GrowOnLongerScreens) {
    // The scale grows by 0.35 for each 1 that the ratio of long to short side exceeds 4:3. For
    // 1440 by 720 that is 1 + 0.35 * (2 - 1.3333) = 1.2333, and portrait gives the same.
    struct {
        int width, height;
        float scale;
    } cases[] = {{1024, 768, 1}, {1440, 720, 1.2333f}, {2100, 900, 1.35f}, {720, 1440, 1.2333f * 1.0f}};
    for (const auto& [width, height, scale] : cases) {
        Screen::SetSize(width, height);
        SceneObject& dock =
            Make(R"("GuiImageBasedTweenDockWithResize": {"m_Transform": "./Slide", "_transformToScale": "."})");
        EXPECT_NEAR(dock.LocalScale().x, scale, 2e-3f) << width << "x" << height;
        World::DestroyNow(&dock);
    }
}

TEST_F(GuiDocks, AScaleButtonShrinksItsFirstChildWhilePressed) {
    SceneObject& dock = Make(R"("GuiScaleButton": {})");
    dock.SetParent(&World::Create("Canvas").Add<Canvas>().Host(), Keep::Local);
    Frames(1);
    Touches::Down(0, Screen::Size() / 2);
    Frames(20);
    EXPECT_NEAR(dock.Child(0)->LocalScale().x, 0.8f, 1e-3f);
    Touches::Up(0);
    Frames(20);
    EXPECT_NEAR(dock.Child(0)->LocalScale().x, 1, 1e-3f);
}

} // namespace services
