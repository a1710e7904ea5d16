/*
 * Checks that a canvas draws its remaining elements after one throws, and that a canvas with a
 * camera is shown to that camera only while it is enabled.
 */
#include "engine/interface/canvas_renderer.h"
#include "engine/interface/graphic.h"
#include "engine/interface/interface_fixture.h"

#include "engine/basics/console.h"
#include "engine/basics/errors.h"

namespace engine {

using Canvas_ = InterfaceTest;

TEST_F(Canvas_, AnElementThatThrowsWhileDrawingDoesNotAffectTheOthers) {
    struct Faulty : Graphic {
        void Draw(DrawList&, const Matrix&, Color) const override { throw InvalidOperationError("no font"); }
    };
    struct Sound : Graphic {
        void Draw(DrawList&, const Matrix&, Color) const override { m_Drawn++; }
        mutable int m_Drawn = 0;
    };
    // Created first, so that the failure comes before the sound element is drawn.
    World::Create("faulty", &m_Canvas->Host()).Add<Faulty>();
    auto& sound = World::Create("sound", &m_Canvas->Host()).Add<Sound>();
    ConsoleRecord console;
    DrawList list;
    DrawCanvas(*m_Canvas, list);
    EXPECT_EQ(sound.m_Drawn, 1);
    EXPECT_EQ(console.Errors(), 1);
}

TEST_F(Canvas_, AWorldCanvasIsDrawnOnlyWhileEnabled) {
    auto& camera = World::Create("Camera").Add<Camera>();
    m_Canvas->m_Camera = &camera;
    // The renderer is fetched after this call, which follows the choice of a camera.
    Interface::Arrange();
    const auto& renderer = *m_Canvas->Get<CanvasRenderer>();
    EXPECT_TRUE(renderer.ShowsTo(camera));
    m_Canvas->SetEnabled(false);
    EXPECT_FALSE(renderer.ShowsTo(camera));
    // Destroys the canvas component but not its object, so the renderer lives on and has to cope
    // without a canvas.
    World::DestroyNow(m_Canvas);
    EXPECT_FALSE(renderer.ShowsTo(camera));
}

} // namespace engine
