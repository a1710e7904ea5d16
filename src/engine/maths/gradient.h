#pragma once

#include "engine/basics/enum_names.h"
#include "engine/maths/shapes.h"

#include <vector>

namespace engine {

class FieldList;

struct ColorKey {
    Color color; // its alpha doesn't count
    float time = 0;

    void Fields(FieldList& list);
};
struct AlphaKey {
    float alpha = 1;
    float time = 0;

    void Fields(FieldList& list);
};

// Blend mixes neighbouring keys; Fixed keeps each key's colour back to the key before it.
enum class GradientMode { Blend, Fixed };
ENUM_NAMES(GradientMode, Blend, Fixed)

// A colour that changes from 0 to 1, along a line or over a life. Colour and alpha have keys of their own.
class Gradient {
public:
    Gradient() = default; // white
    Gradient(std::vector<ColorKey> colors, std::vector<AlphaKey> alphas, GradientMode mode = GradientMode::Blend);

    // Times are brought into [0, 1], and the keys into their order.
    void SetKeys(std::vector<ColorKey> colors, std::vector<AlphaKey> alphas);
    const std::vector<ColorKey>& ColorKeys() const { return m_Colors; }
    const std::vector<AlphaKey>& AlphaKeys() const { return m_Alphas; }

    Color Evaluate(float time) const;

    GradientMode m_Mode = GradientMode::Blend;
    void Fields(FieldList& list);

private:
    std::vector<ColorKey> m_Colors{{{}, 0}, {{}, 1}};
    std::vector<AlphaKey> m_Alphas{{1, 0}, {1, 1}};
};

} // namespace engine
