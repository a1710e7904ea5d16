#pragma once

#include "engine/drawing/texture.h"
#include "engine/interface/graphic.h"

namespace engine {

// Fills its rectangle with a whole texture, such as a downloaded image or a camera's target.
class TextureGraphic final : public Graphic {
public:
    Ref<Texture> m_Texture; // null: a plain area of its colour

    void Draw(DrawList& list, const Matrix& place, Color color) const override;
    void Fields(FieldList&) override;
};

} // namespace engine
