#pragma once

#include "engine/basics/enum_names.h"
#include "engine/drawing/draw_list.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class TextRun;

// Where lines begin: on the left, or on the right for scripts that are written from there.
enum class TextAlign { Start, Center, End };
ENUM_NAMES(TextAlign, Start, Center, End)

struct TextStyle {
    float size = 1;     // of an em, in the units of whoever draws the text
    float width = 0;    // of the space that lines stand in; 0 is that of the longest
    bool breaks = true; // lines that don't fit
    TextAlign align = TextAlign::Start;
    float lineHeight = 1.3f; // ems from line to line

    bool operator==(const TextStyle&) const = default;
};

// A text in lines, for the world and for the interface alike. Shows every language of the game; words of a script that
// is written from right to left stand in its order, numbers among them in theirs. Its origin is the upper left corner.
class TextLayout {
public:
    // UTF-8. A line ends at "\n".
    TextLayout(std::string_view text, const TextStyle& style);

    // As wide as the style says, or as its longest line.
    Vector2 Size() const { return m_Size; }
    void Draw(DrawList& list, Color color, const Matrix& place = {}) const;

    // Words from left to right, for links. A word of mixed directions is split. `begin` and `length` count bytes of the
    // text.
    struct Word {
        size_t begin = 0, length = 0;
        Rect area;                                        // from the top of its line to the next one
        std::vector<std::shared_ptr<const TextRun>> runs; // in the order they stand in
    };
    const std::vector<Word>& Words() const { return m_Words; }

private:
    void AddParagraph(std::string_view text, size_t begin);
    void AddLine(std::vector<Word>& words, const std::vector<size_t>& fromTheLeft, bool rightToLeft);
    void Align();

    TextStyle m_Style;
    Vector2 m_Size;
    std::vector<Word> m_Words;
    std::vector<std::pair<size_t, bool>> m_Lines; // the first word of each, and whether it is read from the right
};

} // namespace engine
