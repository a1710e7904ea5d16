#pragma once

#include "engine/interface/layout_component.h"
#include "engine/interface/rectangle.h"
#include "layers.h"

namespace library {

enum class AspectMode { None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent };
ENUM_NAMES(AspectMode, None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent)

// Base class of the components that keep their rectangle in the shape of the picture on it.
class AspectRatioFitter : public LayoutComponent,
                          public ILayoutElement,
                          public ILayoutSelfController,
                          public TakesResize {
public:
    AspectMode aspectMode() const { return m_AspectMode; }
    void aspectMode(AspectMode mode);
    // Fits the rectangle at once. Call it after changing the picture.
    void SetDirty() { UpdateRect(); }

    void CalculateLayoutInput(Axis) override { UpdateRect(); }
    LayoutSize GetLayoutSize(Axis axis) const override;
    void SetLayout(Axis) override { m_DelayedSetDirty = true; }
    void OnResize() override { UpdateRect(); }

    void EnableStep() override { UpdateRect(); }
    void FrameStep() override;
    void EditedStep() override { UpdateRect(); }
    void Fields(FieldList&) override;

protected:
    // Returns the picture's size in any unit, or zero if there is no picture.
    virtual Vector2 PictureSize() const = 0;

private:
    void UpdateRect();
    void FillParent(float ratio) const;

    AspectMode m_AspectMode = AspectMode::None;
    bool m_DelayedSetDirty = false;
    bool m_Updating = false; // its own changes call OnResize
};

// Follows the sprite of the object's `SpriteGraphic`.
class AspectRatioFitterForImage final : public AspectRatioFitter {
    Vector2 PictureSize() const override;
};

// Follows the texture of the object's `TextureGraphic`.
class AspectRatioFitterForRawImage final : public AspectRatioFitter {
    Vector2 PictureSize() const override;
};

} // namespace library
