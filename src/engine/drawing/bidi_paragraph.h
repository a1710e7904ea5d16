#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

// The directions within one paragraph, by Unicode's bidirectional algorithm.
class BidiParagraph {
public:
    // A single space, or a part of a word with one direction.
    struct Piece {
        size_t begin, length; // in bytes
        bool isSpace;
        int8_t level; // odd levels run from right to left

        bool RightToLeft() const { return level % 2 != 0; }
    };

    // Takes UTF-8 without line feeds.
    explicit BidiParagraph(std::string_view text);

    // Returns the direction of the first letter that has one.
    bool RightToLeft() const { return m_RightToLeft; }
    // Returns the pieces in reading order.
    const std::vector<Piece>& Pieces() const { return m_Pieces; }
    // Returns the indices of a line's pieces, from `first` up to but not including `end`, from left to right.
    std::vector<size_t> VisualOrder(size_t first, size_t end) const;

private:
    std::vector<Piece> m_Pieces;
    bool m_RightToLeft = false;
};

} // namespace engine
