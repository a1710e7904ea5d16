/*
 * Checks where rectangles lie for given anchors, pivots, offsets and screen sizes, and when
 * components hear of a new size. The tests build elements below the fixture's canvas, change them
 * or the screen, and compare the resulting area in world units, which for this canvas are screen
 * pixels. Two helpers turn corners into an area and compare it.
 */
#include "engine/interface/interface_fixture.h"

#include "engine/basics/errors.h"

namespace engine {

using Rectangle_ = InterfaceTest;

// Corners 0 and 2 are opposite, lower left and upper right, so their difference is the size. This
// holds only for rectangles that aren't turned.
static Rect WorldArea(const Rectangle& rectangle) {
    auto corners = rectangle.WorldCorners();
    Vector2 size = corners[2].XY() - corners[0].XY();
    return {corners[0].x, corners[0].y, size.x, size.y};
}

// Compares exactly, without a tolerance, so the cases use numbers that come out whole.
static void ExpectArea(const Rectangle& rectangle, Rect expected, const char* what) {
    Rect area = WorldArea(rectangle);
    EXPECT_EQ(area.Min(), expected.Min()) << what << ": " << area.x << ", " << area.y;
    EXPECT_EQ(area.Size(), expected.Size()) << what << ": " << area.width << " x " << area.height;
}

TEST_F(Rectangle_, IsPlacedInItsParentByAnchorsPivotAndSize) {
    struct Case {
        const char* name;
        Vector2 anchorMin, anchorMax, pivot, sizeDelta, at;
        Rect expected;
    };
    // The canvas measures 1280 x 720. With equal anchors the size delta is the size itself: the
    // first case has its pivot at 640, 360 and starts at 640 - 50, 360 - 25. With anchors apart it
    // is added to the distance between them: 1280 - 40 is 1240 wide.
    const Case cases[] = {
        {"in the middle", {0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {100, 50}, {0, 0}, {590, 335, 100, 50}},
        {"in a corner", {1, 0}, {1, 0}, {0.5f, 0.5f}, {96, 96}, {-64, 64}, {1168, 16, 96, 96}},
        {"by its own corner", {0, 1}, {0, 1}, {0, 1}, {200, 40}, {10, -10}, {10, 670, 200, 40}},
        {"everywhere but an edge", {0, 0}, {1, 1}, {0.5f, 0.5f}, {-40, -20}, {0, 0}, {20, 10, 1240, 700}},
        {"along the top", {0, 1}, {1, 1}, {0.5f, 1}, {0, 80}, {0, 0}, {0, 640, 1280, 80}},
    };
    for (const Case& c : cases) {
        auto& rectangle = World::Create("Element", &m_Canvas->Host()).Add<Rectangle>();
        rectangle.SetAnchorMin(c.anchorMin);
        rectangle.SetAnchorMax(c.anchorMax);
        rectangle.SetPivot(c.pivot);
        rectangle.SetSizeDelta(c.sizeDelta);
        rectangle.SetAnchoredPosition(c.at);
        ExpectArea(rectangle, c.expected, c.name);
    }
}

TEST_F(Rectangle_, OffsetsAndSizesMoveOnlyTheEdgesTheyName) {
    auto& rectangle = World::Create("Element", &m_Canvas->Host()).Add<Rectangle>();
    rectangle.SetAnchorMin({0, 0});
    rectangle.SetAnchorMax({1, 1});
    rectangle.SetOffsetMin({30, 20});
    rectangle.SetOffsetMax({-10, -5});
    // The offsets are measured from the anchors at the canvas's corners: the right edge is at 1280
    // - 10, so the width is 1270 - 30 = 1240, and the height is 715 - 20 = 695.
    ExpectArea(rectangle, {30, 20, 1240, 695}, "offsets");
    rectangle.SetOffsetMin({90, 20});
    ExpectArea(rectangle, {90, 20, 1180, 695}, "left edge");
    EXPECT_EQ(rectangle.OffsetMax(), Vector2(-10, -5));
    // The anchors stay a whole canvas apart, so the delta has to take up the difference: 100 -
    // 1280 = -1180 and 50 - 720 = -670.
    rectangle.SetWidth(100);
    rectangle.SetHeight(50);
    EXPECT_EQ(rectangle.Size(), Vector2(100, 50));
    EXPECT_EQ(rectangle.SizeDelta(), Vector2(-1180, -670));
}

TEST_F(Rectangle_, KeepsItsAnchoredPositionThroughOtherChanges) {
    SceneObject& panel = Make("Panel", {640, 360}, {400, 200});
    SceneObject& object = World::Create("Element", &panel);
    auto& rectangle = object.Add<Rectangle>();
    rectangle.SetAnchorMin({1, 1});
    rectangle.SetAnchorMax({1, 1});
    rectangle.SetAnchoredPosition({-50, -50});

    // The panel grows around its centre, so its upper right corner moves from 840, 460 to 940,
    // 510, and the element stays 50 below and left of it.
    panel.Get<Rectangle>()->SetSize({600, 300});
    EXPECT_EQ(object.Position(), Vector3(890, 460)) << "its parent grew";
    // Moving the object itself rewrites the anchored position instead: the panel's centre is 300,
    // 150 away from the anchored corner. The next change of the panel's size must keep this new
    // value.
    object.SetLocalPosition({0, 0, 0});
    EXPECT_EQ(rectangle.AnchoredPosition(), Vector2(-300, -150)) << "somebody moved the object itself";
    panel.Get<Rectangle>()->SetSize({400, 200});
    EXPECT_EQ(rectangle.AnchoredPosition(), Vector2(-300, -150));

    rectangle.SetAnchoredPosition({-50, -50});
    EXPECT_EQ(World::Copy(rectangle, &panel).AnchoredPosition(), Vector2(-50, -50)) << "it was copied";
    // The same -50, -50 now counts from the canvas's corner at 1280, 720.
    object.SetParent(&m_Canvas->Host(), Keep::Local);
    EXPECT_EQ(object.Position(), Vector3(1230, 670)) << "it moved to the canvas";
}

TEST_F(Rectangle_, NotifiesOnlyWhenTheSizeChanges) {
    struct Ruler : Component, TakesResize {
        void OnResize() override { m_Sizes.push_back(Get<Rectangle>()->Size().x); }
        std::vector<float> m_Sizes;
    };
    // Is added before the ruler, so its exception comes first and must not keep the ruler from
    // being told.
    struct Clumsy : Component, TakesResize {
        void OnResize() override { throw InvalidOperationError("too wide"); }
    };
    SceneObject& object = Make("Wide", {640, 360}, {0, 10});
    object.Add<Clumsy>();
    auto& rectangle = *object.Get<Rectangle>();
    rectangle.SetAnchorMin({0, 0.5f});
    rectangle.SetAnchorMax({0.5f, 0.5f});
    auto& ruler = object.Add<Ruler>();
    // Neither a new position nor a screen of the same size changes the width of 640, so only the
    // step to 1600 is recorded, as half of it.
    rectangle.SetAnchoredPosition({5, 5});
    Resize(1280, 720);
    Resize(1600, 720);
    EXPECT_EQ(ruler.m_Sizes, std::vector<float>{800}) << "an earlier element's error";
}

TEST_F(Rectangle_, AResizeHandlerMayAddSiblings) {
    // Adds to the list of children that is being worked through while the new size spreads, which
    // may move that list in memory.
    struct Row : Component, TakesResize {
        void OnResize() override {
            for (int i = 0; i < 20; i++) World::Create("Cell", Host().Parent());
        }
    };
    SceneObject& list = Make("List", {640, 360}, {100, 100});
    SceneObject& row = World::Create("Row", &list);
    row.Add<Rectangle>().SetAnchorMin({0, 0});
    row.Add<Row>();
    World::Create("Last", &list).Add<Rectangle>().SetAnchorMin({0, 0});
    list.Get<Rectangle>()->SetSizeDelta({200, 200});
    // Row, Last and 20 cells: the handler ran exactly once, and the sibling behind it still got
    // its new size.
    EXPECT_EQ(list.Children().size(), 22u);
    EXPECT_EQ(list.Find("Last")->Get<Rectangle>()->Size(), Vector2(200, 200));
}

TEST_F(Rectangle_, TheReferenceSizeFitsOnEveryScreenAndTheEdgesMoveApart) {
    auto& corner = World::Create("Corner", &m_Canvas->Host()).Add<Rectangle>();
    corner.SetAnchorMin({1, 1});
    corner.SetAnchorMax({1, 1});
    corner.SetPivot({1, 1});
    struct Case {
        int width, height;
        Vector2 canvas;
        Rect corner;
    };
    // The scale is the smaller of width / 1280 and height / 720. For 1024 x 768 that is 0.8, so
    // the canvas measures 1280 x 960 and the corner's 100 units cover 80 pixels, from 1024 - 80
    // and 768 - 80.
    const Case cases[] = {
        {1280, 720, {1280, 720}, {1180, 620, 100, 100}},
        {1024, 768, {1280, 960}, {944, 688, 80, 80}},
        {1600, 720, {1600, 720}, {1500, 620, 100, 100}},
        {2560, 1440, {1280, 720}, {2360, 1240, 200, 200}},
    };
    for (const Case& c : cases) {
        Resize(c.width, c.height);
        EXPECT_EQ(m_Canvas->Get<Rectangle>()->Size(), c.canvas) << c.width << " x " << c.height;
        ExpectArea(corner, c.corner, "corner");
    }
    // A size of zero gives no usable scale, and nothing of it may remain in the layout once the
    // window has an inside again.
    Resize(0, 0);
    Resize(1280, 720);
    ExpectArea(corner, {1180, 620, 100, 100}, "after a window without an inside");
}

} // namespace engine
