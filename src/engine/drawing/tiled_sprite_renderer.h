#pragma once

#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite.h"

namespace engine {

// Repeats a sprite sideways, centred on its object, so that a long wall needs only a narrow texture.
class TiledSpriteRenderer final : public Renderer {
public:
    Ref<Sprite> m_Sprite; // a whole picture, not a part of a texture; null shows nothing
    float m_Width = 0;    // units; the tiles begin at the left, and the last one is cut off

    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
    void EnableStep() override;
    void Fields(FieldList&) override;

private:
    Rect Area() const;
};

} // namespace engine
