#pragma once

#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite.h"

namespace engine {

class SpriteRenderer final : public Renderer {
public:
    Ref<Sprite> m_Sprite; // none shows nothing
    bool m_FlipX = false, m_FlipY = false;
    Vector2 m_Size; // in place of the sprite's own size, unless zero

    // What it fills, in the units of its object.
    Rect Area() const;
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
    void EnableStep() override;
    void Fields(FieldList&) override;
};

} // namespace engine
