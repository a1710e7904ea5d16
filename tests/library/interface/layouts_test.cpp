/*
 * Checks layout components by the sizes and positions they give to small trees of boxes, with
 * expected numbers that can be worked out by hand. Tests set up the boxes, call Play to let frames
 * pass, and read the rectangles; fitters are read without a frame between. Some also check that
 * work comes to an end, by counting rebuilds or by moving a target after it was used. The Clamping
 * fixture adds a scroll view whose content is held between two edges.
 */
#include "engine/drawing/sprite_renderer.h"
#include "engine/ground/ground.h"
#include "engine/interface/texture_graphic.h"
#include "engine/motion/particles.h"
#include "library/interface/layouts/aspect_ratio_fitters.h"
#include "library/interface/layouts/grid_layout_centered.h"
#include "library/interface/layouts/layout_size_passthrough.h"
#include "library/interface/layouts/rect_transform_size_unifier.h"
#include "library/interface/layouts/ui_align_edge.h"
#include "library/interface/layouts/ui_aspect_ratio_scaler.h"
#include "library/interface/scrolling/scroll_rect_extension.h"
#include "library/interface/scrolling/scroll_rect_with_custom_clamping.h"
#include "library/interface/toolkit_fixture.h"

namespace library {

namespace {

using Layouts = ToolkitTest;

TEST_F(Layouts, AFitterKeepsThePicturesShapeInEachMode) {
    // The picture is twice as wide as high. A width of 60 gives a height of 30, and a height of 40
    // gives a width of 80. In the frame of 600 by 100, fitting is limited by the height, which
    // gives 200 by 100, and enveloping follows the width, which gives 600 by 300.
    const std::pair<AspectMode, Vector2> cases[] = {{AspectMode::None, {60, 40}},
                                                    {AspectMode::WidthControlsHeight, {60, 30}},
                                                    {AspectMode::HeightControlsWidth, {80, 40}},
                                                    {AspectMode::FitInParent, {200, 100}},
                                                    {AspectMode::EnvelopeParent, {600, 300}}};
    for (auto [mode, size] : cases) {
        Rectangle& picture = Box("Picture", Box("Frame", {600, 100}).Host(), {60, 40});
        picture.Host().Add<SpriteGraphic>().m_Sprite = Resources::Load<Sprite>("wide");
        picture.Host().Add<AspectRatioFitterForImage>().aspectMode(mode);
        EXPECT_EQ(picture.Size(), size) << static_cast<int>(mode);
    }
}

TEST_F(Layouts, AFitterFollowsItsParentAndThenRests) {
    Rectangle &frame = Box("Frame", {600, 100}), &picture = Box("Picture", frame.Host(), {});
    auto& raw = picture.Host().Add<TextureGraphic>();
    auto& fitter = picture.Host().Add<AspectRatioFitterForRawImage>();
    fitter.aspectMode(AspectMode::FitInParent);
    // Without a texture the fitter uses a square. The texture then brings the ratio of 2 to 1, and
    // in a frame of 80 by 400 the width is the limit.
    EXPECT_EQ(picture.Size(), Vector2(100, 100));
    raw.m_Texture = Resources::Load<Sprite>("wide")->GetTexture();
    frame.SetSizeDelta({80, 400});
    EXPECT_EQ(picture.Size(), Vector2(80, 40));
    // The first frames let the layout settle. A fitter that marked its layout again in each frame
    // would raise the count in the next three.
    Play(3);
    int64_t rebuilds = Layout::RebuildCount();
    Play(3);
    EXPECT_EQ(Layout::RebuildCount(), rebuilds);
}

TEST_F(Layouts, TheScalerFollowsTheScreensShape) {
    auto& scaler =
        Set(Box("Window", {}).Host().Add<UIAspectRatioScaler>(), R"({"minAspect": 1, "minScale": [0.5, 0.5, 1]})");
    // The ratios of width to height are 0.5, 1.5 and about 3.3. The first is below minAspect and
    // stays at the smallest scale of 0.5, the second lies midway to full scale, and the third must
    // not go beyond 1.
    for (auto [width, scale] : {std::pair(300, 0.5f), {900, 0.75f}, {2000, 1.0f}}) {
        Resize(width, 600), Play();
        EXPECT_FLOAT_EQ(scaler.Host().LocalScale().x, scale);
        EXPECT_FLOAT_EQ(scaler.localScaleRx().value().y, scale);
    }
}

TEST_F(Layouts, AnEdgeIsAlignedOnce) {
    SceneObject &target = Make("Target", {300, 100}), &own = Make("Own", {0, 500}, {40, 40});
    Set(own.Add<UIAlignEdge>(), R"({"target": "Target", "thisEdge": "Left", "targetEdge": "Right"})");
    Play();
    // Moving the target afterwards must have no effect. The result of 370 belongs to its first
    // place: a right edge at 350 plus 20, half the width of Own. The height of 500 is kept.
    target.SetPosition({});
    Play();
    EXPECT_EQ(own.Position().XY(), Vector2(370, 500));
}

TEST_F(Layouts, ACentredGridCentresItsShortLastRow) {
    SceneObject& grid = Box("Grid", {300, 300}).Host();
    grid.Add<GridLayoutCentered>().m_Alignment = ChildAlignment::MiddleCenter;
    // Seven cells make two rows of three and a last row of one. Cell 3 starts the middle row at x
    // = -100, while cell 6, alone in its row, must stand at x = 0.
    for (int i = 0; i < 7; i++) Box("Cell", grid, {});
    Play();
    EXPECT_EQ(grid.Child(3)->LocalPosition().XY(), Vector2(-100, 0));
    EXPECT_EQ(grid.Child(6)->LocalPosition().XY(), Vector2(0, -100));
}

TEST_F(Layouts, APassthroughFindsAChildThatComesLater) {
    SceneObject& holder = Box("Holder", {}).Host();
    holder.Add<LayoutSizePassthrough>();
    // A frame passes while the holder is still empty, so the child must be noticed later and not
    // just at the start. The holder then reports the child's preferred width, and the child gets
    // its preferred size.
    Play();
    EXPECT_EQ(Layout::SizeOf(holder, Axis::Horizontal).preferred, 0);
    Rectangle& child = Box("Child", holder, {});
    child.Host().Add<LayoutElement>().m_Preferred = {70, 30};
    Play();
    EXPECT_EQ(Layout::SizeOf(holder, Axis::Horizontal).preferred, 70);
    EXPECT_EQ(child.Size(), Vector2(70, 30));
}

TEST_F(Layouts, AUnifierSpreadsItsSizeOnceAlsoThroughARing) {
    Rectangle &first = Box("First", {4, 2}), &second = Box("Second", {1, 1});
    first.SetPivot({0, 0.5f});
    auto& sprite = second.Host().Add<SpriteRenderer>();
    auto& box = second.Host().Add<BoxCollider>();
    auto& particles = World::Create("Dust", &second.Host()).Add<Particles>();
    particles.m_Shape.kind = ParticleShapeKind::Box;
    // First gets its unifier before either one is given its links, because each names the other.
    // The ring would never end if a unifier passed the size on more than once.
    Ref unifier = &first.Host().Add<RectTransformSizeUnifier>();
    Set(second.Host().Add<RectTransformSizeUnifier>(),
        R"({"_rectTransform": ".", "_linkedUnifiers": ["First"], "_spriteRenderers": ["."],
        "_boxColliders": ["."], "_shapeModules": ["Dust"], "_shapeModulePadding": 0.5,
        "_particleSystemMaxCounts": [{"_particleSystem": "Dust", "_areaMulti": 1.1}]})")
        .SetEnabled(false);
    Set(*unifier, R"({"_rectTransform": ".", "_linkedUnifiers": ["Second"]})");
    Play();
    EXPECT_EQ(second.Size(), Vector2(4, 2));
    EXPECT_EQ(sprite.m_Size, Vector2(4, 2));
    // With the pivot at the left edge, the middle of a width of 4 lies 2 to the right. The padding
    // of 0.5 is taken off at both ends, so 4 by 2 becomes 3 by 1. The particle count uses the area
    // without padding: 4 * 2 * 1.1 is 8.8, which becomes 9.
    EXPECT_EQ(box.m_Offset, Vector2(2, 0));
    EXPECT_EQ(particles.m_Shape.box, Vector3(3, 1, 1));
    EXPECT_EQ(particles.m_MaxCount, 9);
    // The reference is empty because the unifier must have removed itself once its work was done.
    EXPECT_FALSE(unifier);
}

TEST_F(Layouts, ANestedViewForwardsPerpendicularDragsToItsAncestors) {
    auto& outer = Make("Outer", {640, 360}, {400, 400}).Add<ScrollView>();
    outer.m_Horizontal = true, outer.m_Vertical = outer.m_Glides = false;
    outer.m_Content = &Box("Wide", outer.Host(), {1400, 400});
    auto& inner = Make("Inner", outer.m_Content->Host(), {640, 360}, {1400, 400}).Add<ScrollRectExtension>();
    // Gliding is off in both views, so the content stays exactly where the drag left it.
    inner.m_Glides = false;
    inner.m_Content = &Box("High", inner.Host(), {1400, 1400});
    // Positions add up, as nothing is reset between the drags. The first is mostly sideways and
    // moves the outer view by 100, with its 40 upwards ignored. The diagonal one goes to the inner
    // view, which adds 100 upwards and nothing sideways.
    for (auto [way, moved] : {std::pair<Vector2, Vector2>({100, 40}, {100, 0}), {{100, 100}, {100, 100}}}) {
        Down(0, {640, 360}), Move(0, Vector2{640, 360} + way), Up(0), Play();
        EXPECT_EQ(inner.m_Content->Host().Position().XY() - Vector2(640, 360), moved);
    }
}

class Clamping : public ToolkitTest {
protected:
    // The edges are set before the first frame, so the view already has them when it starts. They
    // are x positions measured from the middle of the content.
    ScrollView& Start(float contentWidth, float left, float right) {
        auto& view = Box("View", {200, 100}).Host().Add<ScrollRectWithCustomClamping>();
        view.m_Content = &Box("Content", view.Host(), {contentWidth, 100});
        view.leftEdge({left, 0}), view.rightEdge({right, 0});
        Play();
        return view;
    }
};

TEST_F(Clamping, ThePositionStaysBetweenTheEdges) {
    ScrollView& view = Start(1000, -300, 400);
    // The content reaches from -500 to 500 and the view is 200 wide, so it can scroll by 800. The
    // left edge gives (-300 + 500) / 800 = 0.25. At the right edge the view begins at 200, which
    // gives (200 + 500) / 800 = 0.875.
    EXPECT_FLOAT_EQ(view.NormalizedPosition().x, 0.25f);
    view.SetNormalizedAlong(Axis::Horizontal, 1), Play();
    EXPECT_FLOAT_EQ(view.NormalizedPosition().x, 0.875f);
}

TEST_F(Clamping, NarrowContentDisablesItAndSwappedEdgesAreAnError) {
    // Content of 100 in a view of 200 leaves nothing to scroll. Edges in the wrong order are
    // reported once, and the position is then 0.
    EXPECT_FALSE(Start(100, -300, 400).Enabled());
    EXPECT_EQ(Start(1000, 5, -5).NormalizedPosition().x, 0);
    ExpectErrors(1, "Right edge is to the left of the left edge. -5 < 5");
}

} // namespace

} // namespace library
