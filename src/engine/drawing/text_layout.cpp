#include "engine/drawing/text_layout.h"

#include "engine/drawing/text_run.h"

namespace engine {

namespace {

constexpr float BaseLine = 0.3f; // ems below the middle of a line

enum class Direction { None, Right, Left };

// Hebrew, Arabic and their kin are written to the left. Digits and signs go with what surrounds them.
Direction DirectionOf(uint32_t letter) {
    bool left = (letter >= 0x590 && letter < 0x8FF) || (letter >= 0xFB1D && letter < 0xFDFF) ||
                (letter >= 0xFE70 && letter < 0xFEFF);
    bool digit = (letter >= 0x660 && letter < 0x66A) || (letter >= 0x6F0 && letter < 0x6FA);
    if (left && !digit) return Direction::Left;
    bool sign = letter < 'A' || (letter > 'Z' && letter < 'a') || (letter > 'z' && letter < 0xC0) ||
                (letter >= 0x2000 && letter < 0x2C00);
    return sign || digit ? Direction::None : Direction::Right;
}

// Of the first letter that has one.
Direction DirectionOf(std::string_view text) {
    for (size_t at = 0; at < text.size();) {
        Letter letter = Letter::At(text, at);
        if (Direction direction = DirectionOf(letter.code); direction != Direction::None) return direction;
        at += letter.length;
    }
    return Direction::None;
}

float WidthOf(const std::vector<TextLayout::Word>& line, float em) {
    float width = -TextRun::SpaceWidth() * em;
    for (const auto& word : line) width += word.area.width + TextRun::SpaceWidth() * em;
    return std::max(width, 0.0f);
}

// From the order of reading to the order from left to right: words of the other direction keep theirs among themselves.
void Arrange(std::vector<TextLayout::Word>& line, bool rightToLeft) {
    if (rightToLeft) std::ranges::reverse(line);
    for (auto from = line.begin(); from != line.end();) {
        auto to =
            std::find_if(from, line.end(), [from](const auto& word) { return word.rightToLeft != from->rightToLeft; });
        if (from->rightToLeft != rightToLeft) std::reverse(from, to);
        from = to;
    }
}

// On the screen, letters that stand upright begin on a whole pixel: they are sharper so.
Vector2 Sharpened(Vector2 at, const DrawList& list, const Matrix& place) {
    if (list.PixelsPerUnit() != 1 || place.x.y != 0 || place.y.x != 0 || place.x.x <= 0 || place.y.y <= 0) return at;
    Vector3 pixel = place.Point(at);
    return at + Vector2{(std::round(pixel.x) - pixel.x) / place.x.x, (std::round(pixel.y) - pixel.y) / place.y.y};
}

} // namespace

TextLayout::TextLayout(std::string_view text, const TextStyle& style)
    : m_Style(style) {
    for (size_t begin = 0; begin <= text.size();) {
        size_t end = std::min(text.find('\n', begin), text.size());
        AddParagraph(text.substr(begin, end - begin), begin);
        begin = end + 1;
    }
    Align();
}

// Breaks a paragraph into lines that fit.
void TextLayout::AddParagraph(std::string_view text, size_t begin) {
    bool rightToLeft = DirectionOf(text) == Direction::Left;
    std::vector<Word> line;
    for (size_t at = 0; at < text.size();) {
        size_t end = std::min(text.find(' ', at), text.size());
        Word word{.begin = begin + at, .length = end - at};
        word.rightToLeft = DirectionOf(text.substr(at, end - at)) == Direction::Left;
        word.runs = TextRun::Of(text.substr(at, end - at), word.rightToLeft);
        if (word.rightToLeft) std::ranges::reverse(word.runs);
        for (const auto& run : word.runs) word.area.width += run->Advance() * m_Style.size;
        line.push_back(std::move(word));
        if (m_Style.width > 0 && m_Style.breaks && line.size() > 1 && WidthOf(line, m_Style.size) > m_Style.width) {
            Word next = std::move(line.back());
            line.pop_back();
            AddLine(std::move(line), rightToLeft);
            line = {std::move(next)};
        }
        at = end + 1;
    }
    AddLine(std::move(line), rightToLeft);
}

void TextLayout::AddLine(std::vector<Word> line, bool rightToLeft) {
    float height = m_Style.lineHeight * m_Style.size, x = 0;
    m_Size = {std::max(m_Size.x, WidthOf(line, m_Style.size)), m_Size.y + height};
    m_Lines.push_back({m_Words.size(), rightToLeft});
    Arrange(line, rightToLeft);
    for (Word& word : line) {
        word.area = {x, -m_Size.y, word.area.width, height};
        x += word.area.width + TextRun::SpaceWidth() * m_Style.size;
        m_Words.push_back(std::move(word));
    }
}

// Moves each line to where it belongs between the edges.
void TextLayout::Align() {
    if (m_Style.width > 0) m_Size.x = m_Style.width;
    for (size_t i = 0; i < m_Lines.size(); i++) {
        auto [first, rightToLeft] = m_Lines[i];
        size_t end = i + 1 < m_Lines.size() ? m_Lines[i + 1].first : m_Words.size();
        if (first == end) continue;
        float free = m_Size.x - m_Words[end - 1].area.Max().x;
        bool right = m_Style.align == (rightToLeft ? TextAlign::Start : TextAlign::End);
        float shift = m_Style.align == TextAlign::Center ? free / 2 : right ? free : 0;
        for (size_t word = first; word < end; word++) m_Words[word].area.x += shift;
    }
}

void TextLayout::Draw(DrawList& list, Color color, const Matrix& place) const {
    float em = m_Style.size;
    for (const Word& word : m_Words) {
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
