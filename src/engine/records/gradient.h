#pragma once

#include "engine/basics/enum_names.h"
#include "engine/maths/shapes.h"

#include <vector>

namespace engine {

class FieldList;

struct ColorKey {
    Color color; // alpha is ignored
    float time = 0;

    void Fields(FieldList& list);
};
struct AlphaKey {
    float alpha = 1;
    float time = 0;

    void Fields(FieldList& list);
};

// Blend interpolates between keys; Fixed uses the colour of the next key.
enum class GradientMode { Blend, Fixed };
ENUM_NAMES(GradientMode, Blend, Fixed)

// A colour that changes from 0 to 1, along a line or over a lifetime. Colour and alpha have separate keys.
class Gradient {
public:
    Gradient() = default; // white
    Gradient(std::vector<ColorKey> colors, std::vector<AlphaKey> alphas, GradientMode mode = GradientMode::Blend);

    // Clamps the times to [0, 1] and sorts the keys.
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
