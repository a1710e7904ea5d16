/*
 * Checks which visibility and drawing steps components receive when renderers, cameras and their
 * objects change. A watcher writes its steps to a shared string, and each test runs a frame and
 * compares what that frame added. A renderer's visibility is remembered between frames, so its
 * changes are reported once, while the drawn step comes in each frame that shows it. The last test
 * covers the conversion of points between screen, viewport and world.
 */
#include "drawing_test_base.h"

#include "engine/basics/console.h"
#include "engine/basics/errors.h"
#include "engine/play/frame.h"
#include "engine/window/screen.h"

namespace engine {

// Shared by all watchers of a test, so it shows the order of calls across objects as well.
static std::string g_Calls;

class Watcher : public Component {
public:
    void BecameVisibleStep() override { g_Calls += "visible "; }
    void BecameInvisibleStep() override { g_Calls += "invisible "; }
    void BeforeRenderStep() override { g_Calls += "render "; }
    void BeforeDrawnStep(Camera&) override { g_Calls += "drawn "; }
};

// All of this holds without a window.
class Visibility : public DrawingTest {
protected:
    static std::string AfterFrame() {
        RunFrame(1.0 / 60);
        // Empties the string as it is read, so that the next check sees new calls alone.
        return std::exchange(g_Calls, {});
    }
};

TEST_F(Visibility, ChangesAreNotified) {
    SpriteRenderer& sprite = PutSprite(Tile(), {0, 0});
    sprite.Host().Add<Watcher>();
    EXPECT_EQ(AfterFrame(), "visible drawn ");
    EXPECT_TRUE(sprite.Visible());
    EXPECT_EQ(AfterFrame(), "drawn ");
    sprite.Host().SetPosition({3.1f, 0}); // its left edge is still in the view
    EXPECT_EQ(AfterFrame(), "drawn ");
    sprite.Host().SetPosition({3.1f, 0.5f});
    // The view reaches 8 / 3, about 2.67, to each side, so its right edge is now at about 1.67.
    m_Camera->Host().SetPosition({-1, 0, -10});
    EXPECT_EQ(AfterFrame(), "invisible ");
    EXPECT_FALSE(sprite.Visible());
    EXPECT_EQ(AfterFrame(), "");
}

TEST_F(Visibility, IsNotifiedAgainAfterReenabling) {
    SpriteRenderer& sprite = PutSprite(Tile(), {0, 0});
    sprite.Host().Add<Watcher>();
    AfterFrame();
    sprite.Host().SetActive(false);
    // The watcher sits on the same inactive object, so it isn't told that the sprite has
    // disappeared.
    EXPECT_EQ(AfterFrame(), "");
    sprite.Host().SetActive(true);
    EXPECT_EQ(AfterFrame(), "visible drawn ");
    sprite.Host().SetActive(false);
    // Off and on again between two frames leaves the remembered state as it was.
    sprite.Host().SetActive(true);
    sprite.Host().SetPosition({50, 0}); // it was last notified as visible
    EXPECT_EQ(AfterFrame(), "invisible ");
    sprite.Host().SetPosition({0, 0});
    AfterFrame();
    // This disables the renderer but not the watcher beside it, which therefore still hears of the
    // change.
    sprite.SetEnabled(false);
    EXPECT_EQ(AfterFrame(), "invisible ");
}

TEST_F(Visibility, CamerasAreNotifiedBeforeTheyRender) {
    m_Camera->Host().Add<Watcher>();
    PutSprite(Tile(), {0, 0}).Host().Add<Watcher>();
    EXPECT_EQ(AfterFrame(), "render visible drawn ");
    m_Camera->SetEnabled(false);
    EXPECT_EQ(AfterFrame(), "invisible ");
    // Rendering by hand calls the drawing steps even for a disabled camera, but doesn't report a
    // change of visibility.
    m_Camera->Render();
    EXPECT_EQ(std::exchange(g_Calls, {}), "render drawn ");
}

TEST_F(Visibility, LayersAndDepthRangeAreRespected) {
    SpriteRenderer& sprite = PutSprite(Tile(), {0, 0});
    sprite.Host().Add<Watcher>();
    sprite.Host().m_Layer = 3;
    m_Camera->m_Layers = ~(1u << 3);
    EXPECT_EQ(AfterFrame(), "");
    m_Camera->m_Layers = 1u << 3;
    // The sprite is farther away than 9 and nearer than 11, so the layer now matches but the depth
    // doesn't.
    m_Camera->m_Far = 9;
    EXPECT_EQ(AfterFrame(), "");
    m_Camera->m_Far = 11;
    EXPECT_EQ(AfterFrame(), "visible drawn ");
}

TEST_F(Visibility, AnExceptionInOneStepDoesNotAffectTheOthers) {
    struct Shapeless : Renderer {
        // Thrown while the frame determines what is visible. It must end as one console error,
        // with the sprite after it still handled.
        Bounds WorldBounds() const override { throw InvalidOperationError("no font"); }
        void Draw(DrawList&) const override {}
    };
    Put("Shapeless", {0, 0}).Add<Shapeless>();
    PutSprite(Tile(), {0, 0}).Host().Add<Watcher>();
    ConsoleRecord console;
    EXPECT_EQ(AfterFrame(), "visible drawn ");
    EXPECT_EQ(console.Errors(), 1);
}

TEST_F(Visibility, PointsConvertBetweenScreenAndWorld) {
    m_Camera->Host().SetPosition({1, 2, -10});
    // The screen of 160 by 120 shows 4 units in height, 30 pixels to the unit, and 16 / 3 in
    // width. The lower left corner is therefore 8 / 3 and 2 away from the camera.
    EXPECT_EQ(m_Camera->ScreenToWorld({0, 0}), Vector3(1 - 8 / 3.0f, 0, -10));
    EXPECT_EQ(m_Camera->ScreenToWorld({160, 120}), Vector3(1 + 8 / 3.0f, 4, -10));
    EXPECT_EQ(m_Camera->WorldToScreen({1, 3}), Vector2(80, 90));
    EXPECT_EQ(m_Camera->WorldToViewport({1, 3}), Vector2(0.5f, 0.75f));
    // The right half is 80 by 120 pixels, and its middle is at x = 80 + 40 = 120.
    m_Camera->m_Viewport = {0.5f, 0, 0.5f, 1};
    EXPECT_FLOAT_EQ(m_Camera->Aspect(), 2 / 3.0f);
    EXPECT_EQ(m_Camera->WorldToScreen({1, 2}), Vector2(120, 60));
    EXPECT_EQ(m_Camera->ScreenToWorld({120, 60}), Vector3(1, 2, -10));
    Screen::SetSize(320, 120);
    EXPECT_FLOAT_EQ(m_Camera->Aspect(), 4 / 3.0f);
}

} // namespace engine
