/*
 * Computes each placed entry's rectangle from its size, the gaps and the paddings, and the length
 * that the content needs for them. Simple and Masonry wrap the layout in an `Upright` and run one
 * algorithm for both directions, while PackRects first groups the entries into rows and then
 * spreads each row by its centring type. Nothing is kept between calls: results leave through the
 * entries' `rect`, the `placed` list and the returned length.
 */
#include "library/interface/lists/placements.h"

#include "engine/records/data_class.h"
#include "library/core/log.h"
#include "library/values/impossible_case.h"

#include <cfloat>

namespace library {

using Logic = DynamicLayout::IPlacementLogic;

FIELDS(Logic::PackRects, Data, _changeOrderToBestFitItems, _centeringType)

namespace {

using Items = Logic::Items;

constexpr float MaxColumns = 4096; // a tiny entry must not ask for millions

// A layout as it would be if it scrolled vertically: x runs across, y along the direction of scrolling. Simple and
// Masonry are written for that case, and this exchanges the axes for the other.
class Upright {
public:
    Upright(const DynamicLayout& layout, Vector2 available, Axis scrolls)
        : m_Scrolls(scrolls)
        , m_Corner(layout.paddingLeft(), layout.paddingTop()) {
        // Set in the body, because `Turned` reads `m_Scrolls`, which is declared after these
        // fields and would not be initialized yet in their own initializers.
        spacing = Turned({layout.spacingX(), layout.spacingY()});
        width = Turned(available).x;
        paddings = Turned(m_Corner + Vector2{layout.paddingRight(), layout.paddingBottom()}).y;
    }

    Vector2 SizeOf(const DynamicLayout::Entry& item) const { return Turned(item.entry->rectSize()); }
    bool Extends(const DynamicLayout::Entry& item) const { return item.entry->Extends(OtherAxis(m_Scrolls)); }
    // `position` counts from inside the paddings.
    void Put(DynamicLayout::Entry& item, Vector2 position, Vector2 size) const {
        // `m_Corner` stays in the content's own axes, so only the position is turned. Scrolling
        // horizontally, with a padding of 5 at the left and 8 at the top, the position (20, 100)
        // gives the corner (105, 28).
        Vector2 corner = m_Corner + Turned(position);
        item.rect = {corner.x, corner.y, Turned(size).x, Turned(size).y};
    }

    Vector2 spacing;
    float width = 0;    // available
    float paddings = 0; // above and below together

private:
    // Swapping twice restores the vector, so this converts in both directions.
    Vector2 Turned(Vector2 v) const { return m_Scrolls == Axis::Vertical ? v : Vector2{v.y, v.x}; }

    const Axis m_Scrolls;
    const Vector2 m_Corner;
};

// ---- Simple

float PlaceInRows(const Upright& space, const Items& items, Items& placed) {
    float top = 0, rowHeight = 0, advance = 0;
    auto closeRow = [&] { top += rowHeight + space.spacing.y, rowHeight = 0, advance = 0; };
    for (const auto& item : items) {
        Vector2 size = space.SizeOf(*item);
        // The gap is added before the test for room, so that it counts towards the fit. In a width
        // of 100 with gaps of 10, entries of 40 start at 0 and 50; the third would start at 100,
        // and opens a new row.
        if (advance > 0) advance += space.spacing.x;
        if (space.Extends(*item)) {
            if (advance > 0) closeRow();
            space.Put(*item, {0, top}, {space.width, size.y});
            rowHeight = size.y;
            closeRow();
        } else {
            if (advance + size.x > space.width) closeRow();
            space.Put(*item, {advance, top}, size);
            rowHeight = std::max(rowHeight, size.y);
            advance += size.x;
        }
        placed.push_back(item);
    }
    return top + rowHeight + space.paddings;
}

// ---- PackRects

struct Row {
    Items items;
    float height = 0;
    float widths = 0; // of the entries, without the gaps

    // Converted before the subtraction, as an unsigned size of 0 would wrap around. `BuildRows`
    // puts an entry into each row it opens, so its rows give at least 0.
    float Gaps() const { return static_cast<float>(items.size()) - 1; }
};

// An entry joins the candidate row that it heightens least, the earliest on a tie. If rows 50 and
// 30 high both have room, one 40 high joins the first: a growth of 0 against 10. An entry that
// fits no candidate opens a new row, even if it is wider than `available`.
std::vector<Row> BuildRows(const Items& items, float available, float spacing, bool anyRow) {
    std::vector<Row> rows;
    for (const auto& item : items) {
        Vector2 size = item->entry->rectSize();
        Row* best = nullptr;
        auto growth = [&size](const Row& row) { return std::max(0.0f, size.y - row.height); };
        // Without `anyRow` only the last row is a candidate, which keeps the entries in their
        // order. The test for no rows prevents `last(1)` on an empty span, which is undefined.
        for (Row& row : std::span(rows).last(anyRow || rows.empty() ? rows.size() : 1)) {
            bool fits = available >= row.widths + row.Gaps() * spacing + size.x + spacing;
            if (fits && (!best || growth(row) < growth(*best))) best = &row;
        }
        if (!best) best = &rows.emplace_back(Row{.height = size.y});
        best->items.push_back(item);
        best->widths += size.x;
        best->height = std::max(best->height, size.y);
    }
    return rows;
}

struct Spread {
    float start, gap;
};

// Three entries of 20 in a width of 100 leave 40 free. The first type makes four gaps of 10, the
// second two gaps of 20 from the edge; the third, with a spacing of 10, starts at (40 - 20) / 2 =
// 10. In the first two, the spacing only limits how many entries `BuildRows` puts in a row.
Spread SpreadOf(const Row& row, Logic::PackRects::CenteringType type, float available, float spacing) {
    using enum Logic::PackRects::CenteringType;
    float free = available - row.widths;
    switch (type) {
    case UseEqualSpacingBetweenBeforeAndAfterAllItems: return {free / (row.Gaps() + 2), free / (row.Gaps() + 2)};
    case UseEqualSpacingBetweenItemsOnly: return {0, row.Gaps() > 0 ? free / row.Gaps() : 0};
    case UseActualSpacingXForItemsBetweenButUseEqualSpacingForFirstAndLastItemToEdges:
        return {(free - spacing * row.Gaps()) / 2, spacing};
    }
    throw ImpossibleCaseError(type);
}

// ---- Masonry

// Returns the width of the narrowest entry, or 0 if that is of no use as a column's width.
float ColumnWidth(const Upright& space, const Items& items) {
    float least = FLT_MAX;
    for (const auto& item : items)
        if (float width = space.SizeOf(*item).x; std::isnormal(width) && !space.Extends(*item))
            least = std::min(least, width);
    // `FLT_MAX` is left if no entry qualified. A negative width passes `isnormal`, and is turned
    // into 0 here.
    return least > 0 && least < FLT_MAX ? least : 0;
}

// Tests and limits the count before the cast, since converting NaN, infinity or too large a float
// to an integer is undefined.
size_t WholeColumns(float count) {
    return std::isfinite(count) && count >= 2 ? static_cast<size_t>(std::min(count, MaxColumns)) : 1;
}

float PlaceInColumns(const Upright& space, const Items& items, Items& placed) {
    float unit = ColumnWidth(space, items), step = unit + space.spacing.x;
    // n columns have only n - 1 gaps, so one gap is added to the width: 320 with columns of 100
    // and gaps of 10 gives 330 / 110 = 3.
    std::vector<float> bottoms(unit > 0 ? WholeColumns(std::floor((space.width + space.spacing.x) / step)) : 1);
    for (const auto& item : items) {
        Vector2 size = space.SizeOf(*item);
        if (!std::isnormal(size.x)) continue;
        // An entry 150 wide over columns of 100 spans two. The limit keeps `subspan` below within
        // `bottoms`.
        size_t span = unit > 0 ? std::min(WholeColumns(std::ceil(size.x / unit)), bottoms.size()) : 1;
        if (space.Extends(*item)) {
            span = bottoms.size();
            size.x = space.width;
        }

        auto columns = [&](size_t first) { return std::span(bottoms).subspan(first, span); };
        size_t start = 0;
        // A span can start no higher than its lowest-reaching column. With bottoms at 50, 30 and
        // 80, a span of two starts at the first column, level 50 rather than 80. Ties stay
        // leftmost.
        float level = std::ranges::max(columns(0));
        for (size_t first = 1; first + span <= bottoms.size(); first++)
            if (float there = std::ranges::max(columns(first)); there < level) {
                start = first;
                level = there;
            }

        float top = level > 0 ? level + space.spacing.y : 0;
        space.Put(*item, {static_cast<float>(start) * step, top}, size);
        // All spanned columns get the same bottom, so space left above the entry in a shorter
        // column is not filled later.
        std::ranges::fill(columns(start), top + size.y);
        placed.push_back(item);
    }
    return std::ranges::max(bottoms) + space.paddings;
}

void RegisterPlacements() {
    // Data refers to the placements by these names, so renaming one breaks the data that uses it.
    RegisterData<Logic::Simple>("DynamicLayout.Simple");
    RegisterData<Logic::PackRects>("DynamicLayout.PackRects");
    RegisterData<Logic::Masonry>("DynamicLayout.Masonry");
}
AT_REGISTRATION(RegisterPlacements)

} // namespace

float Logic::Simple::PlaceVertical(const DynamicLayout& l, Vector2 available, const Items& items, Items& placed) const {
    return PlaceInRows({l, available, Axis::Vertical}, items, placed);
}
float Logic::Simple::PlaceHorizontal(const DynamicLayout& l, Vector2 available, const Items& items,
                                     Items& placed) const {
    return PlaceInRows({l, available, Axis::Horizontal}, items, placed);
}

float Logic::Masonry::PlaceVertical(const DynamicLayout& l, Vector2 available, const Items& items,
                                    Items& placed) const {
    return PlaceInColumns({l, available, Axis::Vertical}, items, placed);
}
float Logic::Masonry::PlaceHorizontal(const DynamicLayout& l, Vector2 available, const Items& items,
                                      Items& placed) const {
    return PlaceInColumns({l, available, Axis::Horizontal}, items, placed);
}

float Logic::PackRects::PlaceVertical(const DynamicLayout& l, Vector2 available, const Items& items,
                                      Items& placed) const {
    float bottom = 0, above = l.paddingTop();
    for (const Row& row : BuildRows(items, available.x, l.spacingX(), _changeOrderToBestFitItems)) {
        // The top padding precedes the first row, and the spacing each later one. With a padding
        // of 20, a spacing of 10 and rows 50 and 30 high, the tops are 20 and 80.
        float top = bottom + std::exchange(above, l.spacingY());
        auto [x, gap] = SpreadOf(row, _centeringType, available.x, l.spacingX());
        for (const auto& item : row.items) {
            // `BuildRows` has asked for this size already; an entry with a computed size must give
            // the same answer again, or the row's height and spread no longer match.
            Vector2 size = item->entry->rectSize();
            item->rect = {l.paddingLeft() + x, top + (row.height - size.y) / 2, std::min(available.x, size.x), size.y};
            x += size.x + gap;
            placed.push_back(item);
        }
        bottom = top + row.height;
    }
    return bottom + l.paddingBottom();
}

float Logic::PackRects::PlaceHorizontal(const DynamicLayout&, Vector2, const Items&, Items&) const {
    Log::Error("PackRects placement logic is not implemented yet.");
    return 0;
}

} // namespace library
