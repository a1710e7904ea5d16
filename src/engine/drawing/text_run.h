#pragma once

#include "engine/drawing/draw_source.h"
#include "engine/maths/shapes.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Text in one font and one direction, shaped and drawn as a whole, so that letters join and kern as their script
// requires. Measures are in ems, so they hold for every size.
class TextRun final : public DrawSource {
public:
    // Splits a word into runs: several if no single font has all its letters.
    static std::vector<std::shared_ptr<const TextRun>> Of(std::string_view word, bool rightToLeft);
    static float SpaceWidth();

    float Advance() const { return m_Advance; } // distance to the start of the next run
    Rect Area() const;                          // relative to the start of its base line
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

// One UTF-8 code point and its length in bytes. An invalid byte counts as one letter.
struct Letter {
    uint32_t code;
    size_t length;

    static Letter At(std::string_view text, size_t place);
};

} // namespace engine
