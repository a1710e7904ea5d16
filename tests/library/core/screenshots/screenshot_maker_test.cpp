#include "engine/basics/console.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/image_texture.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/world.h"
#include "engine/window/window.h"
#include "library/core/screenshots/screenshot_maker_with_pooled_render_textures.h"

#include <gtest/gtest.h>

namespace library {

namespace {

class Screenshots : public testing::Test {
protected:
    SceneObject& m_Parent = World::Create("parent");
    SceneObject& m_Object = World::Create("object", &m_Parent);
    std::shared_ptr<Texture> m_Red = std::make_shared<ImageTexture>(Image(144, 72, {255, 0, 0}));
    Sprite m_Sprite{m_Red, {0, 0, 144, 72}, {0.5f, 0.5f}}; // two units wide, one high

    Screenshots() {
        Window::Open({.width = 64, .height = 64, .headless = true});
        m_Object.SetPosition({3, 4, 5});
    }
    ~Screenshots() override {
        World::Clear();
        Window::Close();
    }
    void AddLook() { m_Object.Add<SpriteRenderer>().m_Sprite = &m_Sprite; }
    // Counts the red columns and rows through the centre of the picture.
    static Int2 RedSize(const RenderTexture& texture) {
        Image image = texture.Read();
        Int2 size;
        for (int i = 0; i < image.width; i++) {
            size.x += image.At(i, image.height / 2).a > 127;
            size.y += image.At(image.width / 2, i).a > 127;
        }
        return size;
    }
};

} // namespace

TEST_F(Screenshots, ATeleportedObjectFillsThePictureAndComesBack) {
    AddLook();
    ScreenshotMaker maker;
    RenderTexture texture(100, 100);
    auto shot = maker.TakeScreenShotByTeleportingItem(m_Object, texture, Inactive::Skip, None::_).GetRightOrThrow();
    EXPECT_FLOAT_EQ(shot.scaleUsed, 0.25f);
    EXPECT_EQ(shot.offsetUsed, Vector2(0, 0));
    EXPECT_NEAR(RedSize(texture).x, 100, 1);
    EXPECT_NEAR(RedSize(texture).y, 50, 1);
    EXPECT_EQ(m_Object.Position(), Vector3(3, 4, 5));
    EXPECT_EQ(m_Object.LocalScale(), Vector3(1, 1, 1));

    Option<Bounds> rightHalf = Some::a(Bounds{{3.5f, 4, 5}, {0.5f, 0.5f, 0}});
    shot = maker.TakeScreenShotByTeleportingItem(m_Object, texture, Inactive::Skip, rightHalf).GetRightOrThrow();
    EXPECT_FLOAT_EQ(shot.scaleUsed, 0.5f);
    EXPECT_NEAR(RedSize(texture).x, 100, 1);
    EXPECT_NEAR(RedSize(texture).y, 100, 1);
}

TEST_F(Screenshots, MovingTheCameraLeavesAMarginAndDoesntMoveTheObject) {
    AddLook();
    ScreenshotMaker maker;
    RenderTexture texture(110, 110);
    EXPECT_TRUE(maker.TakeScreenShotByMovingCamera(m_Object, texture, Inactive::Skip).isRight());
    EXPECT_NEAR(RedSize(texture).x, 100, 1);
    EXPECT_NEAR(RedSize(texture).y, 50, 1);
    EXPECT_EQ(m_Object.Parent(), &m_Parent);
    EXPECT_EQ(World::FindFirst<Camera>()->m_Size, 0.25f);
}

TEST_F(Screenshots, AnObjectThatDrawsNothingHasNoPicture) {
    ScreenshotMaker maker;
    RenderTexture texture(10, 10);
    ConsoleRecord console;
    EXPECT_EQ(maker.TakeScreenShotByMovingCamera(m_Object, texture, Inactive::Skip).GetLeftOrThrow(), "NO RENDERERS");
    AddLook();
    Option<Bounds> point = Some::a(Bounds{{3, 4, 5}, {}});
    EXPECT_TRUE(maker.TakeScreenShotByTeleportingItem(m_Object, texture, Inactive::Skip, point).isLeft());
    EXPECT_EQ(console.Count("No renderers found on object!", Severity::Error), 2);
    EXPECT_EQ(m_Object.Position(), Vector3(3, 4, 5));
}

TEST_F(Screenshots, TexturesAreReusedAfterTheirTrackerIsDisposed) {
    AddLook();
    DisposableTracker all, first, second;
    ScreenshotMakerWithPooledRenderTextures maker({20, 20}, all);
    auto shoot = [&](ITracker& tracker) {
        return maker.TakeScreenShotByMovingCamera(m_Object, tracker, Inactive::Skip).GetRightOrThrow();
    };
    Ref<RenderTexture> a = shoot(first), b = shoot(second);
    EXPECT_NE(a, b);
    first.Dispose();
    EXPECT_EQ(shoot(second), a);
    all.Dispose();
    EXPECT_TRUE(a);
    second.Dispose();
    EXPECT_FALSE(a || b);
}

} // namespace library
