#pragma once

#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite.h"

namespace engine {

class SpriteRenderer final : public Renderer {
public:
    Ref<Sprite> m_Sprite; // null draws nothing
    bool m_FlipX = false, m_FlipY = false;
    Vector2 m_Size; // overrides the sprite's size unless zero

    // Returns the area that it covers, in local space.
    Rect Area() const;
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
    void EnableStep() override;
    void Fields(FieldList&) override;
};

} // namespace engine
