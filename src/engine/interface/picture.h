#pragma once

#include "engine/basics/enum_names.h"
#include "engine/drawing/sprite.h"
#include "engine/interface/graphic.h"
#include "engine/interface/layout.h"

namespace engine {

enum class FillFrom { Left, Right, Bottom, Top };
ENUM_NAMES(FillFrom, Left, Right, Bottom, Top)

// Fills its rectangle with a picture. On an object without a rectangle it makes one of the picture's own size.
class Picture final : public Graphic, public ILayoutElement {
public:
    Ref<Sprite> m_Sprite;      // none: a plain area of its colour
    Ref<Sprite> m_Instead;     // shows in its place for as long as a state lasts. Not kept with the data
    float m_Border = 0;        // so wide a frame of the picture, in its own pixels, isn't stretched
    float m_BorderDensity = 1; // 2 draws that frame half as wide
    float m_FillAmount = 1;    // from 0 to 1, how much of it shows
    FillFrom m_FillFrom = FillFrom::Left;

    // What its rectangle measures when the picture is neither stretched nor shrunk.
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
