#pragma once

#include "engine/basics/enum_names.h"
#include "engine/drawing/sprite.h"
#include "engine/interface/graphic.h"
#include "engine/interface/layout.h"

namespace engine {

enum class FillFrom { Left, Right, Bottom, Top };
ENUM_NAMES(FillFrom, Left, Right, Bottom, Top)

// Fills its rectangle with a sprite. If the object has no rectangle, it adds one of the sprite's size.
class SpriteGraphic final : public Graphic, public ILayoutElement {
public:
    Ref<Sprite> m_Sprite;         // null: a plain area of its colour
    Ref<Sprite> m_OverrideSprite; // overrides the sprite during a temporary state; not serialised
    float m_Border = 0;           // width of the unstretched nine-slice border, in sprite pixels
    float m_BorderDensity = 1;    // 2 draws the border half as wide
    float m_FillAmount = 1;       // the visible fraction, 0 to 1
    FillFrom m_FillFrom = FillFrom::Left;

    // Returns the size at which the sprite is unscaled.
    Vector2 NativeSize() const;
    void SetNativeSize();

    // Prefers its sprite's size, unless another component of its object has a preference. After changing the sprite
    // of a picture in a layout, call `Layout::Mark`.
    LayoutSize GetLayoutSize(Axis axis) const override {
        return {.preferred = m_Sprite ? Along(NativeSize(), axis) : -1};
    }
    int LayoutPriority() const override { return -1; }

    void Draw(DrawList& list, const Matrix& place, Color color) const override;
    void CreationStep() override;
    void EnableStep() override;
    void Fields(FieldList&) override;
};

} // namespace engine
