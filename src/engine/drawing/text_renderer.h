#pragma once

#include "engine/drawing/renderer.h"
#include "engine/drawing/text_layout.h"

#include <optional>

namespace engine {

// A text in the world.
class TextRenderer final : public Renderer {
public:
    std::string m_Text;
    float m_Size = 0.5f; // of an em, in units
    float m_Width = 0;   // wrapping width; 0 doesn't wrap
    TextAlign m_Align = TextAlign::Center;
    Vector2 m_Pivot{0.5f, 0.5f}; // the point placed at the object; 0, 0 is the lower left corner

    const TextLayout& Layout() const;
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
    void Fields(FieldList&) override;

private:
    // Cached; rebuilt after a change.
    mutable std::optional<TextLayout> m_Layout;
    mutable std::string m_LaidText;
    mutable TextStyle m_LaidStyle;
};

} // namespace engine
