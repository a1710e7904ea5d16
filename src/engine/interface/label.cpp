/*
 * Lays out text with links, draws it, finds the link at a screen point and tells layouts how much
 * space the text needs. Drawing and link search share one cached layout, which `Lay` renews when
 * the text, style or width differs. Its coordinates start at the text's upper left corner, and
 * `Corner` converts them to the rectangle's. For layout groups, the horizontal pass records the
 * settings it measured, and `LateFrameStep` asks for a new layout once they differ.
 */
#include "engine/interface/label.h"

#include "engine/interface/canvas.h"
#include "engine/interface/rectangle.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"

namespace engine {

FIELDS(Label, Graphic, m_Text, m_Size, m_Align, m_Place, m_Wraps)

// The underline of links, in ems: its distance below the middle of the text, and its thickness.
static constexpr float LinkLine = 0.5f, LinkLineWidth = 0.07f;

// The layout is built from the text without markup, so `text` must be declared before `layout`.
// The marked text is kept only for comparison in `Lay`.
Label::Laid::Laid(const std::string& marked, const TextStyle& style)
    : marked(marked)
    , style(style)
    , text(marked)
    , layout(text.text, style) {
    for (const TextLayout::Word& word : layout.Words()) AddLinks(word);
}

// Adds the word to its links' areas, merging adjacent words on a line and the space between them.
void Label::Laid::AddLinks(const TextLayout::Word& word) {
    for (size_t i = 0; i < text.links.size(); i++) {
        const LinkedText::Link& link = text.links[i];
        if (word.begin >= link.begin + link.length || word.begin + word.length <= link.begin) continue;
        // An area at x 10 with width 30, followed by a word from 45 to 65, grows to width 55. A
        // link that wraps onto another line gets a second area with the same index.
        if (!links.empty() && links.back().index == i && links.back().area.y == word.area.y)
            links.back().area.width = word.area.Max().x - links.back().area.x;
        else
            links.push_back({i, word.area});
    }
}

const Label::Laid& Label::Lay() const {
    TextStyle style{.size = m_Size, .width = Area().width, .breaks = m_Wraps, .align = m_Align};
    if (!m_Laid || m_Laid->marked != m_Text || m_Laid->style != style) m_Laid.emplace(m_Text, style);
    return *m_Laid;
}

Vector2 Label::Corner(const TextLayout& layout) const {
    Rect area = Area();
    // Negative if the text is higher than the rectangle. With height 100 and text of 140, Middle
    // starts 20 above the top edge and overflows equally at both ends.
    float free = area.height - layout.Size().y;
    float above = m_Place == TextPlace::Top ? 0 : m_Place == TextPlace::Middle ? free / 2 : free;
    return {area.x, area.Max().y - above};
}

const std::vector<LinkedText::Link>& Label::Links() const { return Lay().text.links; }

int Label::LinkAt(Vector2 pixels) const {
    const Canvas* canvas = Canvas::Above(Host());
    if (!canvas) return -1;
    const Laid& laid = Lay();
    Vector2 point = Host().LocalPoint(canvas->FromScreen(pixels)).XY() - Corner(laid.layout);
    auto link = std::ranges::find_if(laid.links, [point](const Laid::Link& link) { return link.area.Contains(point); });
    return link == laid.links.end() ? -1 : static_cast<int>(link->index);
}

Vector2 Label::NativeSize() const { return TextLayout(LinkedText(m_Text).text, {.size = m_Size}).Size(); }

float Label::HeightFor(float width) const {
    if (width == Area().width) return Lay().layout.Size().y;
    return TextLayout(LinkedText(m_Text).text, {.size = m_Size, .width = width, .breaks = m_Wraps}).Size().y;
}

void Label::CalculateLayoutInput(Axis axis) {
    if (axis == Axis::Horizontal) m_Measured = {m_Text, m_Size, m_Wraps};
}

LayoutSize Label::GetLayoutSize(Axis axis) const {
    if (axis == Axis::Vertical) {
        // The width is final by now, because the horizontal pass has already set it.
        float height = HeightFor(Area().width);
        return {.min = height, .preferred = height};
    }
    float width = std::floor(NativeSize().x) + 1; // rounding errors must not break the line
    return {.min = m_Wraps ? 0 : width, .preferred = width};
}

// Polls for changes, because its fields are set directly.
void Label::LateFrameStep() {
    if (!m_Measured || (m_Measured->text == m_Text && m_Measured->size == m_Size && m_Measured->wraps == m_Wraps))
        return;
    // Marks only once per change: without a measurement the check above returns early until the
    // next layout takes one.
    m_Measured.reset();
    Layout::Mark(Host());
}

void Label::CreationStep() {
    if (Host().Get<Rectangle>()) return;
    Host().Add<Rectangle>().SetSize(NativeSize());
    m_Wraps = false; // another text may be longer
}

void Label::Draw(DrawList& list, const Matrix& place, Color color) const {
    const Laid& laid = Lay();
    Matrix corner = place;
    corner.origin = place.Point(Corner(laid.layout));
    laid.layout.Draw(list, color, corner);
    for (const Laid::Link& link : laid.links) {
        // At size 32 the line lies 16 units below the middle of the words and is 2.24 thick.
        Rect line{link.area.x, link.area.Center().y - LinkLine * m_Size, link.area.width, LinkLineWidth * m_Size};
        list.Quad(nullptr, line, {}, color, corner);
    }
}

COMPONENTS(Label)

} // namespace engine
