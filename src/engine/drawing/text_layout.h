#pragma once

#include "engine/basics/enum_names.h"
#include "engine/drawing/draw_list.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class TextRun;

// Start is the left edge, or the right edge for right-to-left scripts.
enum class TextAlign { Start, Center, End };
ENUM_NAMES(TextAlign, Start, Center, End)

struct TextStyle {
    float size = 1;     // of an em, in the caller's units
    float width = 0;    // available for a line; 0 uses the longest line's
    bool breaks = true; // wraps lines that don't fit
    TextAlign align = TextAlign::Start;
    float lineHeight = 1.3f; // ems from line to line

    bool operator==(const TextStyle&) const = default;
};

// Lays out text in lines, for both the world and the interface. Supports all the game's languages, including
// right-to-left scripts mixed with numbers. The origin is the upper left corner.
class TextLayout {
public:
    // Takes UTF-8; "\n" ends a line.
    TextLayout(std::string_view text, const TextStyle& style);

    // Returns the size: the width is the style's, or else that of the longest line.
    Vector2 Size() const { return m_Size; }
    void Draw(DrawList& list, Color color, const Matrix& place = {}) const;

    // Words from left to right, for links. A word of mixed directions is split. `begin` and `length` count bytes of the
    // text.
    struct Word {
        size_t begin = 0, length = 0;
        Rect area;                                        // from the top of its line to the next one
        std::vector<std::shared_ptr<const TextRun>> runs; // in visual order
    };
    const std::vector<Word>& Words() const { return m_Words; }

private:
    void AddParagraph(std::string_view text, size_t begin);
    void AddLine(std::vector<Word>& words, const std::vector<size_t>& fromTheLeft, bool rightToLeft);
    void Align();

    TextStyle m_Style;
    Vector2 m_Size;
    std::vector<Word> m_Words;
    std::vector<std::pair<size_t, bool>> m_Lines; // each line's first word, and whether it is right-to-left
};

} // namespace engine
