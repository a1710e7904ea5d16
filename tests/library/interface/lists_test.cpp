/*
 * Tests lists that create visuals only for entries near the visible window, and the helpers that
 * fill such lists from changing data. The fixture joins a scroll view, its content and a
 * DynamicLayout, and keeps one row as the template for visuals. Some tests place shapes and
 * compare the computed rectangles, with no frame played. Others let a frame pass and read the
 * names of the active visuals, which the set-up callbacks choose. Reuse of visuals, replaced
 * entries and callbacks that throw or clear the list are covered too.
 */
#include "library/interface/lists/layout_entries.h"
#include "library/interface/lists/pooled_items_controller.h"
#include "library/interface/toolkit_fixture.h"
#include "library/reactive/rx_ref.h"
#include "library/reactive/scene_object_dispose_tracker.h"

namespace library {

namespace {

using Item = DynamicLayout::WrappedItem<>;
constexpr float Whole = -1; // as a width: the entry extends

// A viewport of 400 by 300.
class InterfaceLists : public ToolkitTest {
protected:
    void SetUp() override {
        ToolkitTest::SetUp();
        m_View = &Box("List", {400, 300}).Host().Add<ScrollView>();
        m_View->m_Content = &Box("Content", m_View->Host(), {400, 300});
        m_View->m_Content->SetPivot({0, 1});
        // With the pivot in the top left corner, this puts that corner on the view's own, half its
        // width to the left and half its height up.
        m_View->m_Content->SetAnchoredPosition({-200, 150});
        // The view is inactive while the layout is added, so the layout has its _scrollView before
        // it first becomes active.
        m_View->Host().SetActive(false);
        m_Layout = &Set(m_View->Host().Add<DynamicLayout>(), R"({"_scrollView": "."})");
        m_View->Host().SetActive(true);
        m_Row = &Box("Row", {400, 100});
    }
    // The set-up names the visual after its number, which is what Shown lists. Entries from two
    // calls with the same number count as equal, so a new Row(0) can be used to remove an earlier
    // one.
    std::shared_ptr<DynamicLayout::IEntry> Row(int number) {
        return Item::A(number, m_Row, [](int shown, Rectangle& row, ITracker&) { row.Host().SetName(ToText(shown)); });
    }
    std::string Shown() {
        Play();
        std::string names;
        for (const SceneObject* child : m_View->m_Content->Host().Children())
            if (child->Active()) names += child->Name() + " ";
        return names;
    }
    // Returns the entries' rectangles, and last the content's size.
    std::vector<Rect> Place(const std::string& fields, const std::vector<Vector2>& sizes) {
        // The list is emptied for each call, but fields not named in `fields` keep their values
        // from the call before.
        Set(*m_Layout, fields).Clear();
        for (Vector2 size : sizes) {
            Rectangle& shape = Box("Shape", size);
            // Anchors from 0 to 1 make a shape extend along that axis. With paddings of 20 on both
            // sides, it becomes 360 wide in the content of 400.
            if (size.x == Whole) shape.SetAnchorMin({0, 0.5f}), shape.SetAnchorMax({1, 0.5f});
            if (size.y == Whole) shape.SetAnchorMin({0.5f, 0}), shape.SetAnchorMax({0.5f, 1});
            m_Layout->Add(std::make_shared<DynamicLayout::WrappedItemTesting<Rectangle>>(&shape));
        }
        m_Layout->UpdateEntries();
        std::vector<Rect> rects;
        for (const auto& [key, state] : m_Layout->Entries()) rects.push_back(state->rect);
        rects.push_back({0, 0, m_View->m_Content->Size().x, m_View->m_Content->Size().y});
        return rects;
    }

    Ref<ScrollView> m_View;
    Ref<DynamicLayout> m_Layout;
    Ref<Rectangle> m_Row;
};

// PackRects shares out the free width of a row. By default 100 and 200 leave 60 of 360, so 20 goes
// before, between and after them. Centering type 1 puts the 60 between them. Type 2 keeps the gap
// of 10 and centres the group. With reordering, the third entry joins the first row, because 200 +
// 10 + 200 would not fit.
TEST_F(InterfaceLists, EachPlacementPositionsItsEntries) {
    struct Case {
        std::string logic;
        std::vector<Vector2> sizes;
        std::vector<Rect> expected; // inside paddings of 20 left and right, 5 above, 7 below; gaps of 10
    };
    // In Simple, 200 + 10 + 150 just fills 360, so the third entry starts a row at 5 + 80 + 10 =
    // 95, below the tallest of the first. In Masonry, an entry without width gets an empty
    // rectangle, the fourth goes under the third at 5 + 20 + 10 = 35, and the extending one goes
    // below them at 65.
    const Case cases[] = {
        {R"(Simple")", {}, {{0, 0, 400, 12}}},
        {R"(Simple")",
         {{200, 50}, {150, 80}, {100, 20}, {Whole, 30}, {50, 50}},
         {{20, 5, 200, 50},
          {230, 5, 150, 80},
          {20, 95, 100, 20},
          {20, 125, 360, 30},
          {20, 165, 50, 50},
          {0, 0, 400, 222}}},
        {R"(PackRects")", {}, {{0, 0, 400, 7}}},
        {R"(PackRects")",
         {{100, 40}, {200, 20}, {500, 10}},
         {{40, 5, 100, 40}, {160, 15, 200, 20}, {-50, 55, 360, 10}, {0, 0, 400, 72}}},
        {R"(PackRects", "_centeringType": 1)",
         {{100, 40}, {200, 40}, {100, 10}},
         {{20, 5, 100, 40}, {180, 5, 200, 40}, {20, 55, 100, 10}, {0, 0, 400, 72}}},
        {R"(PackRects", "_centeringType": 2, "_changeOrderToBestFitItems": true)",
         {{200, 40}, {200, 10}, {50, 30}},
         {{70, 5, 200, 40}, {100, 55, 200, 10}, {280, 10, 50, 30}, {0, 0, 400, 72}}},
        {R"(Masonry")",
         {{100, 50}, {0, 9}, {100, 20}, {150, 10}, {Whole, 30}},
         {{20, 5, 100, 50}, {}, {130, 5, 100, 20}, {130, 35, 150, 10}, {20, 65, 360, 30}, {0, 0, 400, 102}}},
    };
    for (const Case& c : cases) {
        // `logic` brings its own closing quote, which lets a case add further fields after the
        // type.
        std::string fields =
            R"({"_paddingLeft": 20, "_paddingRight": 20, "_paddingTop": 5, "_paddingBottom": 7, "_spacingX": 10,
                                 "_spacingY": 10, "_placementLogic": {"$type": "DynamicLayout.)" +
            c.logic + "}}";
        EXPECT_EQ(Place(fields, c.sizes), c.expected) << c.logic << "\n" << m_Layout->editor_preview();
    }
}

TEST_F(InterfaceLists, HorizontalScrollingExchangesTheAxes) {
    m_View->m_Horizontal = true;
    std::vector<Vector2> sizes = {{50, 150}, {20, 150}, {10, 150}, {30, Whole}};
    // Entries now fill columns from top to bottom. Two of 150 use up the height of 300, and the
    // next column starts at 1 + 50 + 5 = 56.
    EXPECT_EQ(
        Place(R"({"_spacingX": 5, "_paddingLeft": 1})", sizes),
        (std::vector<Rect>{{1, 0, 50, 150}, {1, 150, 20, 150}, {56, 0, 10, 150}, {71, 0, 30, 300}, {0, 0, 106, 300}}));
    // Spacing and padding remain from the call above. The third entry goes beside the narrower
    // second one, at 1 + 20 + 5 = 26.
    EXPECT_EQ(Place(R"({"_placementLogic": {"$type": "DynamicLayout.Masonry"}})", sizes)[2], (Rect{26, 150, 10, 150}));
    Place(R"({"_placementLogic": {"$type": "DynamicLayout.PackRects"}})", sizes);
    ExpectErrors(1, "PackRects placement logic");
}

TEST_F(InterfaceLists, ATinyEntryAsksForABoundedNumberOfColumns) {
    // Dividing the width of 400 by this entry's width gives 4e22 columns, far more than an int can
    // hold, so the number must be limited before it is used.
    EXPECT_EQ(Place(R"({"_placementLogic": {"$type": "DynamicLayout.Masonry"}})", {{1e-20f, 10}})[0].height, 10);
}

TEST_F(InterfaceLists, OnlyEntriesThatMeetTheWindowHaveVisuals) {
    for (int i = 0; i < 19; i++) m_Layout->Add(Row(i));
    EXPECT_EQ(Shown(), "0 1 2 3 "); // the last only touches it
    auto find = [this](int number, bool topSuffices) {
        auto filter = [number](const auto& entry) { return std::any_cast<int>(entry.valueUntyped()) == number; };
        return m_Layout->FindNormalizedVerticalPosition(filter, topSuffices).GetOrElse(-1.0f);
    };
    EXPECT_EQ(find(99, false), -1);
    EXPECT_EQ(find(1, true), 1);
    // Row 9 reaches from 900 to 1000, so centring it shows 800 to 1100. Rows 7 and 11 merely touch
    // that window but still get visuals. Row 1 is centred when the list is at its top, which is
    // why its position above is 1.
    m_View->SetNormalizedAlong(Axis::Vertical, find(9, true));
    EXPECT_EQ(Shown(), "7 8 9 10 11 ");
    EXPECT_EQ(World::FindByName("9")->Position().XY(), Vector2(640, 360));
}

TEST_F(InterfaceLists, AnEqualEntryReplacesTheShownOneAndANewOneTakesAFreedPlace) {
    m_Layout->Add(Row(0)), m_Layout->Add(Row(1)), Play();
    m_Layout->Add(Row(1));
    EXPECT_EQ(Shown(), "0 1 ");
    m_Layout->Remove(Row(0)), m_Layout->Add(Row(2));
    // Row 2 has taken the place of row 0, so its middle is at -50. The two spacings of 10 count in
    // the height, 100 + 100 + 10 + 10, but have no visual.
    for (int i = 0; i < 2; i++) m_Layout->Add(std::make_shared<DynamicLayout::Spacing>(Vector2{400, 10}));
    EXPECT_EQ(Shown(), "1 2 ");
    EXPECT_EQ(World::FindByName("2")->LocalPosition().y, -50);
    EXPECT_EQ(m_View->m_Content->Size().y, 220);
}

TEST_F(InterfaceLists, ASetupCallbackMayClearTheList) {
    // Clears the list while its visuals are being set up. The update must cope with its entries
    // vanishing, and row 1 must not appear afterwards.
    m_Layout->Add(Item::A(0, m_Row, [this](int, Rectangle&, ITracker&) { m_Layout->Clear(); }));
    m_Layout->Add(Row(1));
    EXPECT_EQ(Shown(), "");
}

TEST_F(InterfaceLists, APooledVisualIsReturnedEvenIfItsSetUpThrows) {
    SceneObject& content = m_View->m_Content->Host();
    auto pool = std::make_shared<VisualPool<Rectangle>>(m_Row, &content);
    for (int round = 0; round < 2; round++) {
        m_Layout->Clear();
        m_Layout->Add(Item::A(round, m_Row, pool, [](int, Rectangle&, ITracker&) { throw Exception("broken row"); }));
        EXPECT_EQ(Shown(), "Row(Clone) ");
    }
    // A single child after two rounds shows that the second round reused the visual of the first,
    // although both set-ups threw.
    EXPECT_EQ(content.Children().size(), 1u);
    ExpectErrors(2, "broken row");
}

TEST_F(InterfaceLists, ItemsAreShownByTheFirstKindThatAcceptsThem) {
    using namespace PooledItemsController;
    auto entry = [this](std::string kind) {
        return TemplateEntry(0, m_Row, &m_View->m_Content->Host(), [kind](int item, Rectangle& row, ITracker&) {
            // The name is given before the throw, so the visual for 4 still appears in Shown as a4
            // although its set-up fails.
            row.Host().SetName(kind + ToText(item));
            if (item == 4) throw Exception("broken item");
        });
    };
    auto multiplesOf = [](int n) {
        return [n](const int& item) { return item % n ? Option<int>() : Option<int>::Some(item); };
    };
    RxRef<IReadOnlyList<int>> items(ReadOnly<int>({6, 5, 3}));
    DisposableTracker tracker;
    // 6 is a multiple of both 2 and 3, and the first kind takes it. 5 suits neither, so it is
    // reported and left out, and 3 still follows.
    SetupSimpleItemsPoolOf2(AsVal(items), multiplesOf(2), multiplesOf(3), entry("a"), entry("b"), tracker);
    EXPECT_EQ(Shown(), "a6 b3 ");
    EXPECT_FALSE(m_Row->Host().Active());
    ExpectErrors(1, "Unexpected data type: `5`, should be: `int` or `int`");
    items.value(ReadOnly<int>({4, 9}));
    // No frame has passed since the change. The three are the content itself and the two new rows.
    EXPECT_EQ(m_View->m_Content->Host().All<Rectangle>(In::ActiveBelow).size(), 3u); // the old ones are hidden at once
    EXPECT_EQ(Shown(), "a4 b9 ");
    ExpectErrors(1, "broken item");
    tracker.Dispose();
    // After the tracker is disposed, new items must have no effect. The set-up with four kinds
    // below then starts from the current items and shows 7 by the fourth kind and 5 by the third.
    items.value(ReadOnly<int>({7, 5}));
    EXPECT_EQ(Shown(), "");
    SetupSimpleItemsPoolOf4(AsVal(items), multiplesOf(2), multiplesOf(3), multiplesOf(5), multiplesOf(7), entry("a"),
                            entry("b"), entry("c"), entry("d"), AsDisposableTracker(*m_Layout));
    EXPECT_EQ(Shown(), "d7 c5 ");
}

} // namespace

} // namespace library
