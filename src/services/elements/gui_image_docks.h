#pragma once

#include "engine/interface/graphic.h"
#include "engine/interface/rectangle.h"
#include "library/core/ranges.h"
#include "library/tweens/tween_manager.h"
#include "library/values/option.h"
#include "services/elements/gui_element_base.h"

namespace services {

// A dock whose image accepts touches while it is visible.
class GuiImageBasedDock : public GuiFilterElementBase {
public:
    Ref<Graphic> m_PhysicsImage;

    void SetVisible(bool visible) override;
    void Fields(FieldList&) override;
};

// Slides between two positions, and can deactivate an object while it is hidden.
class GuiImageBasedTweenDock : public GuiImageBasedDock {
public:
    Ref<SceneObject> m_Transform;
    bool m_DisableTransformIfHidden = false;
    Ref<SceneObject> m_DisableTransform; // not this dock's own object: once inactive, it would never be shown again
    Vector3 m_Hidden, m_Visible;         // local positions
    float m_Time = 0;                    // of the slide, in twentieths of a second

    Vector3 currentVisiblePosition() const { return visiblePositionOverride.GetOrElse(m_Visible); }
    Vector3 currentHiddenPosition() const { return hiddenPositionOverride.GetOrElse(m_Hidden); }
    // Override the positions set in data.
    void SetVisiblePos(Vector3 position) { visiblePositionOverride = Some::a(position); }
    void SetHiddenPos(Vector3 position) { hiddenPositionOverride = Some::a(position); }

    void SetVisible(bool visible) override;
    void Fields(FieldList&) override;

protected:
    void Appear() override;

private:
    Option<Vector3> visiblePositionOverride, hiddenPositionOverride;
};

// Also scales up on screens with a longer aspect ratio.
class GuiImageBasedTweenDockWithResize final : public GuiImageBasedTweenDock {
public:
    void CreationStep() override;
    void Fields(FieldList&) override;

private:
    MinMaxFloat _minMaxPopupScale{1, 1.35f};
    MinMaxFloat _verticalMultiplier{1.1f, 0.95f}; // on screens that are taller than wide
    Ref<SceneObject> _transformToScale;
    MinMaxFloat _minMaxAspectRatio{1.3333f, 2.3333f}; // of the longer side to the shorter one
};

// Slides its anchored position, easing in and out.
class GuiImageBasedAnchoredPositionDock final : public GuiImageBasedDock {
public:
    void SetVisible(bool visible) override;
    void Fields(FieldList&) override;

protected:
    void Appear() override;

private:
    void Arrive(bool visible);

    Ref<Rectangle> _transform;
    bool _disableTransformIfHidden = false;
    Ref<SceneObject> _disableTransform;
    Vector3 _hidden, _visible; // only x and y are used
    float _duration = 0;       // seconds
    TweenManager::Handle m_Slide;
};

} // namespace services
