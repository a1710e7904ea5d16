/*
 * Checks how rows, grids and scroll views arrange their children and keep up with changes. The
 * group tests set sizes and arrange the interface directly. The scrolling tests run whole frames
 * instead, since dragging, gliding and fitting the content depend on each other across frames.
 * Their fixture nests a column, which grows with its blocks, in a view of fixed height, and reads
 * the scrolled distance from the column's position.
 */
#include "engine/interface/button.h"
#include "engine/interface/grid_layout_group.h"
#include "engine/interface/interface_fixture.h"
#include "engine/interface/label.h"
#include "engine/interface/scroll_view.h"
#include "engine/play/frame.h"

namespace engine {

namespace {

using Groups = InterfaceTest;

TEST_F(Groups, ARowGivesMinimumThenPreferredThenFlexibleWidths) {
    SceneObject& row = Make("Row", {640, 360});
    row.Add<HorizontalLayoutGroup>().m_Spacing = 10;
    for (float flexible : {0.0f, 1.0f}) {
        auto& element = Make("Cell", row, {}, {}).Add<LayoutElement>();
        element.m_Min = {20, 20}, element.m_Preferred = {100, 20}, element.m_Flexible = {flexible, 0};
    }
    // 10 is too narrow even for the minimum, which is kept. 130 less the spacing leaves 120, or 60
    // each, between minimum and preferred. 300 leaves 290, of which 90 remain after both preferred
    // widths and go to the flexible cell.
    for (auto [width, first, second] : {std::tuple(10.0f, 20, 20), {130.0f, 60, 60}, {300.0f, 100, 190}}) {
        row.Get<Rectangle>()->SetWidth(width);
        Interface::Arrange();
        EXPECT_EQ(row.Child(0)->Get<Rectangle>()->Size().x, first);
        EXPECT_EQ(row.Child(1)->Get<Rectangle>()->Size().x, second);
    }
}

TEST_F(Groups, AGridClosesUpOverAnInactiveChild) {
    SceneObject& grid = Make("Grid", {640, 360}, {200, 200});
    grid.Add<GridLayoutGroup>();
    for (int i = 0; i < 3; i++) Make("Cell", grid, {}, {});
    Interface::Arrange();
    // Cells of 100 fill the grid two to a row, so the third is at the lower left. With the first
    // child inactive it becomes the second cell, at the upper right.
    EXPECT_EQ(grid.Child(2)->LocalPosition().XY(), Vector2(-50, -50));
    grid.Child(0)->SetActive(false);
    Interface::Arrange();
    EXPECT_EQ(grid.Child(2)->LocalPosition().XY(), Vector2(50, 50));
}

// A view as wide as the screen and 300 high, with a column in it.
class Scrolling : public InterfaceTest {
protected:
    void SetUp() override {
        InterfaceTest::SetUp();
        SceneObject& view = Make("View", {640, 360}, {0, 300});
        // Anchored to both sides of the canvas with no extra width, the view follows the screen's
        // width.
        view.Get<Rectangle>()->SetAnchorMin({0, 0.5f}), view.Get<Rectangle>()->SetAnchorMax({1, 0.5f});
        m_View = &view.Add<ScrollView>();
        Rectangle& content = *(m_View->m_Content = &World::Create("Content", &view).Add<Rectangle>());
        // The content hangs from the view's upper edge, so its anchored y grows as it is scrolled
        // towards its end.
        content.SetAnchorMin({0, 1}), content.SetAnchorMax({1, 1}), content.SetPivot({0, 1}), content.SetSizeDelta({});
        content.Host().Add<VerticalLayoutGroup>().m_ExpandsWidth = true;
        // Makes the content as high as the column asks for, which determines how far the view can
        // scroll.
        content.Host().Add<ContentSizeFitter>().m_Height = FitMode::Preferred;
    }
    SceneObject& AddBlock(float height) {
        SceneObject& block = Make("Block", m_View->m_Content->Host(), {}, {});
        block.Add<LayoutElement>().m_Preferred = {-1, height};
        // Runs a frame so that the new block is already laid out when the caller goes on.
        Play(1);
        return block;
    }
    static void Play(int frames) {
        for (; frames > 0; frames--) RunFrame(1.0 / 60);
    }
    float Scrolled() const { return m_View->m_Content->AnchoredPosition().y; }

    Ref<ScrollView> m_View;
};

TEST_F(Scrolling, ALongTextShowsItsLastLineAtTheEndAlsoAfterAResize) {
    auto& label = World::Create("Text", &m_View->m_Content->Host()).Add<Label>();
    label.m_Wraps = true;
    for (int i = 0; i < 400; i++) label.m_Text += "some words ";
    Play(1);
    // 0 is the lower end. Each new width wraps the text anew and changes its height, yet the end
    // has to stay in view.
    m_View->SetNormalizedAlong(Axis::Vertical, 0);
    for (int width : {1280, 2400, 600}) {
        Screen::SetSize(width, 720), Play(1);
        const Rectangle &text = *label.Get<Rectangle>(), &viewport = m_View->Viewport();
        EXPECT_NEAR(text.Size().y, label.HeightFor(viewport.Size().x), 0.1f) << width;
        EXPECT_NEAR(text.WorldCorners()[0].y, viewport.WorldCorners()[0].y, 0.1f) << width;
    }
    int64_t rebuilds = Layout::RebuildCount();
    Play(5);
    // Once the sizes fit, idle frames must not lay anything out again.
    EXPECT_EQ(Layout::RebuildCount(), rebuilds);
}

TEST_F(Scrolling, ADragFromAButtonScrollsBesideARestingFingerAndGlidesOn) {
    int clicks = 0;
    AddBlock(5000).Add<Button>().m_Clicked += [&clicks] { clicks++; };
    Touches::Down(0, {200, 300}), Touches::Down(1, {640, 250}), Play(1);
    Touches::Move(1, {640, 350}), Play(1);
    // The finger moved up by 100 and the content went with it, undisturbed by the finger that
    // rests at 200.
    EXPECT_EQ(Scrolled(), 100);
    // The drag ended while still in motion, so the content glides on beyond the 100 it was
    // dragged.
    Touches::Up(1), Play(10);
    EXPECT_GT(Scrolled(), 150);
    EXPECT_EQ(clicks, 0);
}

TEST_F(Scrolling, TheWheelScrollsAndTheBarShowsOnlyWhileThereIsMore) {
    SceneObject& track = Make("Track", {0, 0});
    m_View->m_VerticalBar = Make("Bar", track, {}, {}).Get<Rectangle>();
    AddBlock(200);
    // 200 of content fits into the view of 300, so the bar's whole track is hidden.
    EXPECT_FALSE(track.Active());
    AddBlock(400);
    Touches::TurnWheel({.position = {640, 360}, .notches = {0, -10}}), Play(1);
    // The content is now 600 high, so scrolling stops at 600 - 300 = 300, however far the wheel
    // turns.
    EXPECT_EQ(Scrolled(), 300);
    EXPECT_TRUE(track.Active());
    // The view shows half of the content, so at the end the bar fills the lower half of its track.
    EXPECT_EQ(m_View->m_VerticalBar->AnchorMax().y, 0.5f);
}

} // namespace

} // namespace engine
