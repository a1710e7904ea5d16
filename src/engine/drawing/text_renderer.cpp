/*
 * Shows a TextLayout at an object, with the pivot as the point that stays in place. Bounds and
 * drawing share one cached layout, which is rebuilt on demand.
 */
#include "engine/drawing/text_renderer.h"

#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

namespace engine {

FIELDS(TextRenderer, Renderer, m_Text, m_Size, m_Width, m_Align, m_Pivot)

const TextLayout& TextRenderer::Layout() const {
    TextStyle style{.size = m_Size, .width = m_Width, .align = m_Align};
    // The fields are public and can change without notice, so they are compared with the values
    // last laid out.
    if (!m_Layout || m_LaidText != m_Text || m_LaidStyle != style) {
        m_Layout.emplace(m_Text, style);
        m_LaidText = m_Text;
        m_LaidStyle = style;
    }
    return *m_Layout;
}

Bounds TextRenderer::WorldBounds() const {
    Vector2 size = Layout().Size();
    return Around({-m_Pivot.x * size.x, -m_Pivot.y * size.y, size.x, size.y}, Host().ToWorld());
}

void TextRenderer::Draw(DrawList& list) const {
    Vector2 size = Layout().Size();
    // The layout hangs down from its upper left corner: a text of 4 by 2 with a centred pivot
    // starts at (-2, 1).
    Matrix corner{.origin = {-m_Pivot.x * size.x, (1 - m_Pivot.y) * size.y}};
    Layout().Draw(list, ShownColor(), Host().ToWorld() * corner);
}

COMPONENTS(TextRenderer)

} // namespace engine
