/*
 * Splits a paragraph into pieces of one direction level and puts the pieces of a line into display
 * order with FriBidi. The constructor finds the levels once for the whole text; VisualOrder then
 * works on any range of pieces, such as a line after wrapping, using the stored levels and
 * paragraph direction.
 */
#include "engine/drawing/bidi_paragraph.h"

#include "engine/drawing/text_run.h"

#include <fribidi/fribidi.h>

#include <new>
#include <numeric>

namespace engine {

BidiParagraph::BidiParagraph(std::string_view text) {
    std::vector<FriBidiChar> codes;
    std::vector<size_t> lengths;
    // Steps by the length just added, so codes[i] and lengths[i] belong to the same letter.
    for (size_t at = 0; at < text.size(); at += lengths.back()) {
        Letter letter = Letter::At(text, at);
        codes.push_back(letter.code);
        lengths.push_back(letter.length);
    }
    if (codes.empty()) return;

    auto count = static_cast<FriBidiStrIndex>(codes.size());
    std::vector<FriBidiCharType> types(codes.size());
    std::vector<FriBidiBracketType> brackets(codes.size());
    std::vector<FriBidiLevel> levels(codes.size());
    // Leaves the direction to the text; FriBidi writes the one it found back here.
    FriBidiParType direction = FRIBIDI_PAR_ON;
    fribidi_get_bidi_types(codes.data(), count, types.data());
    fribidi_get_bracket_types(codes.data(), count, types.data(), brackets.data());
    if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), count, &direction, levels.data()))
        throw std::bad_alloc();
    m_RightToLeft = direction == FRIBIDI_PAR_RTL;

    for (size_t i = 0, at = 0; i < codes.size(); at += lengths[i++]) {
        // Each space is a piece of its own, and other letters join the piece before them if the
        // level is equal: "ab cd" gives "ab", " " and "cd".
        bool isSpace = codes[i] == ' ';
        if (i > 0 && !isSpace && !m_Pieces.back().isSpace && levels[i] == levels[i - 1])
            m_Pieces.back().length += lengths[i];
        else
            m_Pieces.push_back({at, lengths[i], isSpace, levels[i]});
    }
}

// Treats each piece as one character: reordering needs only the levels and the trailing spaces.
std::vector<size_t> BidiParagraph::VisualOrder(size_t first, size_t end) const {
    if (first == end) return {};
    std::vector<FriBidiCharType> types;
    std::vector<FriBidiLevel> levels;
    for (size_t i = first; i < end; i++) {
        types.push_back(m_Pieces[i].isSpace ? FRIBIDI_TYPE_WS : FRIBIDI_TYPE_ON);
        levels.push_back(m_Pieces[i].level);
    }
    std::vector<FriBidiStrIndex> order(end - first);
    // FriBidi rearranges these numbers along with the line. They start at `first`, so the result
    // indexes m_Pieces directly.
    std::iota(order.begin(), order.end(), static_cast<FriBidiStrIndex>(first));
    FriBidiParType direction = m_RightToLeft ? FRIBIDI_PAR_RTL : FRIBIDI_PAR_LTR;
    auto count = static_cast<FriBidiStrIndex>(order.size());
    if (!fribidi_reorder_line(0, types.data(), count, 0, direction, levels.data(), nullptr, order.data()))
        throw std::bad_alloc();
    return {order.begin(), order.end()};
}

} // namespace engine
