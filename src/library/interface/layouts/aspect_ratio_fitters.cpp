/*
 * Resizes a rectangle to the width-to-height ratio of its picture. Layout input, resizing,
 * enabling and edits all lead to UpdateRect, which asks the derived class for the picture's size
 * and then changes one side or fits the parent. SetLayout only leaves a flag, which the next
 * FrameStep turns into an update.
 */
#include "library/interface/layouts/aspect_ratio_fitters.h"

#include "engine/interface/sprite_graphic.h"
#include "engine/interface/texture_graphic.h"
#include "engine/objects/scene_object.h"

namespace library {

FIELDS(AspectRatioFitter, LayoutComponent, m_AspectMode)

void AspectRatioFitter::aspectMode(AspectMode mode) {
    if (std::exchange(m_AspectMode, mode) != mode) UpdateRect();
}

LayoutSize AspectRatioFitter::GetLayoutSize(Axis axis) const {
    float size = Along(OwnRectangle().Size(), axis);
    return {size, size};
}

void AspectRatioFitter::FrameStep() {
    if (std::exchange(m_DelayedSetDirty, false)) UpdateRect();
}

void AspectRatioFitter::UpdateRect() {
    // The order matters: an inactive component returns before the flag is set, so it can't stay
    // locked.
    if (!ActiveAndEnabled() || std::exchange(m_Updating, true)) return;
    Vector2 picture = PictureSize();
    // A missing or empty picture counts as a square.
    float ratio = picture.x > 0 && picture.y > 0 ? picture.x / picture.y : 1;
    Rectangle& rectangle = OwnRectangle();
    switch (m_AspectMode) {
    case AspectMode::None: break;
    case AspectMode::WidthControlsHeight: rectangle.SetHeight(rectangle.Size().x / ratio); break;
    case AspectMode::HeightControlsWidth: rectangle.SetWidth(rectangle.Size().y * ratio); break;
    case AspectMode::FitInParent:
    case AspectMode::EnvelopeParent: FillParent(ratio); break;
    }
    m_Updating = false;
}

void AspectRatioFitter::FillParent(float ratio) const {
    const Rectangle* parent = Host().Parent() ? Host().Parent()->Get<Rectangle>() : nullptr;
    Vector2 space = parent ? parent->Size() : Vector2();
    // Example: ratio 2 in a parent of 300 x 100. The full height needs a width of 200, which is
    // less than 300, so FitInParent takes the height and becomes 200 x 100, while EnvelopeParent
    // takes the width and becomes 300 x 150.
    bool takesHeight = (m_AspectMode == AspectMode::FitInParent) == (ratio * space.y < space.x);
    Rectangle& rectangle = OwnRectangle();
    rectangle.SetAnchorMin({0, 0});
    rectangle.SetAnchorMax({1, 1});
    rectangle.SetAnchoredPosition({});
    // With the anchors at the parent's corners, the size delta is the difference from the parent's
    // size: -100 or +50 in the example above.
    rectangle.SetSizeDelta(takesHeight ? Vector2{ratio * space.y - space.x, 0} : Vector2{0, space.x / ratio - space.y});
}

Vector2 AspectRatioFitterForImage::PictureSize() const {
    const auto* picture = Get<SpriteGraphic>();
    return picture && picture->m_Sprite ? picture->m_Sprite->Area().Size() : Vector2();
}

Vector2 AspectRatioFitterForRawImage::PictureSize() const {
    const auto* picture = Get<TextureGraphic>();
    return picture && picture->m_Texture ? picture->m_Texture->Size() : Vector2();
}

COMPONENTS(AspectRatioFitterForImage, AspectRatioFitterForRawImage)

} // namespace library
