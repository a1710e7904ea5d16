/*
 * Stretches the whole texture over the graphic's area, whatever its proportions, and draws nothing
 * when the area has no width or height.
 */
#include "engine/interface/texture_graphic.h"

#include "engine/drawing/draw_list.h"
#include "engine/objects/component_class.h"

namespace engine {

FIELDS(TextureGraphic, Graphic, m_Texture)

void TextureGraphic::Draw(DrawList& list, const Matrix& place, Color color) const {
    Rect area = Area();
    if (area.width > 0 && area.height > 0) list.Quad(m_Texture.Get(), area, {0, 0, 1, 1}, color, place);
}

COMPONENTS(TextureGraphic)

} // namespace engine
