/*
 * Breaks text into positioned words and draws them as quads. The constructor splits the text at
 * line ends; each paragraph is cut into pieces, shaped and measured in reading order, and broken
 * into lines, whose words are then placed in visual order. Alignment comes last, because without a
 * set width the longest line decides. Lines stack downwards from y = 0, so all word areas have
 * negative y.
 */
#include "engine/drawing/text_layout.h"

#include "engine/drawing/bidi_paragraph.h"
#include "engine/drawing/text_run.h"

namespace engine {

namespace {

constexpr float BaseLine = 0.3f; // ems below the middle of a line

// A space has a width but no runs.
TextLayout::Word Shape(std::string_view text, bool rightToLeft, float em) {
    TextLayout::Word word{.length = text.size()};
    if (text == " ") {
        word.area.width = TextRun::SpaceWidth() * em;
        return word;
    }
    word.runs = TextRun::Of(text, rightToLeft);
    // The runs come in reading order. They are a copy, so reversing them leaves the cache of
    // TextRun untouched.
    if (rightToLeft) std::ranges::reverse(word.runs);
    for (const auto& run : word.runs) word.area.width += run->Advance() * em;
    return word;
}

// Snaps unrotated text on the screen to whole pixels, which keeps it sharp.
Vector2 Sharpened(Vector2 at, const DrawList& list, const Matrix& place) {
    if (list.PixelsPerUnit() != 1 || place.x.y != 0 || place.y.x != 0 || place.x.x <= 0 || place.y.y <= 0) return at;
    Vector3 pixel = place.Point(at);
    // The correction is found in pixels and divided by the scale: at scale 2, a start at pixel
    // 10.6 moves by 0.4 / 2 = 0.2 units.
    return at + Vector2{(std::round(pixel.x) - pixel.x) / place.x.x, (std::round(pixel.y) - pixel.y) / place.y.y};
}

} // namespace

TextLayout::TextLayout(std::string_view text, const TextStyle& style)
    : m_Style(style) {
    // Since `begin` may equal the size, an empty text still has one line, and a final "\n" adds an
    // empty one.
    for (size_t begin = 0; begin <= text.size();) {
        size_t end = std::min(text.find('\n', begin), text.size());
        AddParagraph(text.substr(begin, end - begin), begin);
        begin = end + 1;
    }
    Align();
}

// Breaks a paragraph at its spaces into lines that fit.
void TextLayout::AddParagraph(std::string_view text, size_t begin) {
    BidiParagraph paragraph(text);
    const auto& pieces = paragraph.Pieces();
    std::vector<Word> words;
    for (const BidiParagraph::Piece& piece : pieces) {
        words.push_back(Shape(text.substr(piece.begin, piece.length), piece.RightToLeft(), m_Style.size));
        words.back().begin = begin + piece.begin;
    }
    size_t first = 0, lastSpace = 0; // the line's first piece, and the last possible break
    float width = 0, widthAtSpace = 0;
    for (size_t i = 0; i < pieces.size(); i++) {
        width += words[i].area.width;
        if (pieces[i].isSpace) {
            lastSpace = i;
            // Includes the space itself, so that subtracting it leaves just the width of what
            // follows the break. With a limit of 10 and pieces of 4, 1, 4, 1 and 3, the last word
            // reaches 13; the line breaks at the second space, and the new one starts with 13 - 10
            // = 3. A word too wide for a line is not split but sticks out, as there is no space
            // after `first` to break at.
            widthAtSpace = width;
        } else if (m_Style.breaks && m_Style.width > 0 && width > m_Style.width && lastSpace > first) {
            AddLine(words, paragraph.VisualOrder(first, lastSpace), paragraph.RightToLeft());
            first = lastSpace + 1;
            width -= widthAtSpace;
        }
    }
    AddLine(words, paragraph.VisualOrder(first, pieces.size()), paragraph.RightToLeft());
}

// Moves the words out of `words`, so each index may be passed only once. Spaces advance x but
// aren't kept, which leaves gaps between the areas of the kept words.
void TextLayout::AddLine(std::vector<Word>& words, const std::vector<size_t>& fromTheLeft, bool rightToLeft) {
    float height = m_Style.lineHeight * m_Style.size, x = 0;
    m_Size.y += height;
    m_Lines.push_back({m_Words.size(), rightToLeft});
    for (size_t index : fromTheLeft) {
        Word& word = words[index];
        word.area = {x, -m_Size.y, word.area.width, height};
        x += word.area.width;
        if (!word.runs.empty()) m_Words.push_back(std::move(word));
    }
    m_Size.x = std::max(m_Size.x, x);
}

// Aligns each line horizontally.
void TextLayout::Align() {
    if (m_Style.width > 0) m_Size.x = m_Style.width;
    for (size_t i = 0; i < m_Lines.size(); i++) {
        auto [first, rightToLeft] = m_Lines[i];
        size_t end = i + 1 < m_Lines.size() ? m_Lines[i + 1].first : m_Words.size();
        // A line without words starts where the next one does. It has no last word to measure.
        if (first == end) continue;
        // Measured from the last kept word, so spaces at the right edge don't count. It is
        // negative if the line is too wide; centred text then sticks out on both sides.
        float free = m_Size.x - m_Words[end - 1].area.Max().x;
        bool right = m_Style.align == (rightToLeft ? TextAlign::Start : TextAlign::End);
        float shift = m_Style.align == TextAlign::Center ? free / 2 : right ? free : 0;
        for (size_t word = first; word < end; word++) m_Words[word].area.x += shift;
    }
}

void TextLayout::Draw(DrawList& list, Color color, const Matrix& place) const {
    float em = m_Style.size;
    for (const Word& word : m_Words) {
        // Only the start of a word is snapped; its runs follow at their exact advances, so that
        // they still join.
        Vector2 start = Sharpened({word.area.x, word.area.Center().y - BaseLine * em}, list, place);
        for (const auto& run : word.runs) {
            Rect area = run->Area();
            list.Quad(run.get(), {start.x + area.x * em, start.y + area.y * em, area.width * em, area.height * em},
                      {0, 0, 1, 1}, color, place);
            start.x += run->Advance() * em;
        }
    }
}

} // namespace engine
