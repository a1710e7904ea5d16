#pragma once

#include "engine/drawing/texture.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A stretch of text in one font and one direction, drawn as a whole: letters join and lean on each other as their
// script wants it. Measures are in ems, so they hold for every size.
class TextRun final : public Texture {
public:
    // What the fonts make of a word: several runs where no single font has all its letters.
    static std::vector<std::shared_ptr<const TextRun>> Of(std::string_view word, bool rightToLeft);
    static float SpaceWidth();

    float Advance() const { return m_Advance; } // how far the next run begins
    Rect Area() const;                          // what it fills, from the beginning of its base line
    const TextureSpot& Spot(float pixels, bool repeats) const override;

    TextRun(std::string text, int font, bool rightToLeft, float advance);
    ~TextRun() override;

private:
    struct Size;
    TextureSpot DrawAt(int emPixels) const;

    std::string m_Text;
    int m_Font;
    bool m_RightToLeft;
    float m_Advance;
    mutable std::vector<Size> m_Sizes;
};

// One letter of UTF-8, and how many bytes it takes. A faulty byte counts as a letter of its own.
struct Letter {
    uint32_t code;
    size_t length;

    static Letter At(std::string_view text, size_t place);
};

} // namespace engine
