/*
 * Shows and hides image docks by switching touches, sliding and, if wanted, activating an object.
 * Both kinds of sliding dock keep one order: Appear places them at the hidden position, switches
 * the object off and refreshes; SetVisible activates the object before a slide in, or stops
 * touches before a slide out; the arrival callback sets the final touches and deactivates a hidden
 * object. One kind moves local positions through SlideDock, the other anchored positions through a
 * managed tween.
 */
#include "services/elements/gui_image_docks.h"

#include "engine/objects/component_class.h"
#include "engine/window/screen.h"
#include "library/tweens/tweener.h"
#include "services/elements/slide_dock.h"

namespace services {

FIELDS(GuiImageBasedDock, GuiFilterElementBase, m_PhysicsImage)
FIELDS(GuiImageBasedTweenDock, GuiImageBasedDock, m_Transform, m_DisableTransformIfHidden, m_DisableTransform, m_Hidden,
       m_Visible, m_Time)
FIELDS(GuiImageBasedTweenDockWithResize, GuiImageBasedTweenDock, _minMaxPopupScale, _verticalMultiplier,
       _transformToScale, _minMaxAspectRatio)
FIELDS(GuiImageBasedAnchoredPositionDock, GuiImageBasedDock, _transform, _disableTransformIfHidden, _disableTransform,
       _hidden, _visible, _duration)

// Deactivates hidden objects, so that they cost nothing.
static void Switch(bool isWanted, const Ref<SceneObject>& object, bool active) {
    if (isWanted && object) object->SetActive(active);
}

void GuiImageBasedDock::SetVisible(bool visible) {
    if (m_PhysicsImage) m_PhysicsImage->m_TakesTouches = visible;
}

// ---- by the adaptive tween

void GuiImageBasedTweenDock::Appear() {
    m_Transform->SetLocalPosition(currentHiddenPosition());
    Switch(m_DisableTransformIfHidden, m_DisableTransform, false);
    Refresh();
}

void GuiImageBasedTweenDock::SetVisible(bool visible) {
    if (visible)
        Switch(m_DisableTransformIfHidden, m_DisableTransform, true);
    else
        GuiImageBasedDock::SetVisible(false);
    auto finish = [self = Ref<GuiImageBasedTweenDock>(this), visible] {
        if (!self) return;
        // Qualified, to set only the touches; the override would start another slide.
        self->GuiImageBasedDock::SetVisible(visible);
        if (!visible) Switch(self->m_DisableTransformIfHidden, self->m_DisableTransform, false);
    };
    SlideDock(m_Transform, visible ? currentVisiblePosition() : currentHiddenPosition(), m_Time, finish);
}

void GuiImageBasedTweenDockWithResize::CreationStep() {
    Vector2 screen = Screen::Size();
    // With the default ranges, 1920 x 1080 has the ratio 1.778, so t is 0.444 and the scale 1 +
    // 0.35 * 0.444 = 1.156.
    float t = _minMaxAspectRatio.InverseLerp(std::max(screen.x, screen.y) / std::min(screen.x, screen.y));
    float scale = _minMaxPopupScale.Lerp(t);
    // Upright, at 1080 x 1920, the default multiplier is 1.1 - 0.15 * 0.444 = 1.033, which makes
    // the scale 1.194.
    if (screen.y > screen.x) scale *= _verticalMultiplier.Lerp(t);
    if (_transformToScale) _transformToScale->SetLocalScale({scale, scale, 1});
}

// ---- by the anchored position

void GuiImageBasedAnchoredPositionDock::Appear() {
    _transform->SetAnchoredPosition(_hidden.XY());
    Switch(_disableTransformIfHidden, _disableTransform, false);
    Refresh();
}

void GuiImageBasedAnchoredPositionDock::SetVisible(bool visible) {
    if (visible)
        Switch(_disableTransformIfHidden, _disableTransform, true);
    else
        GuiImageBasedDock::SetVisible(false);
    // If the old slide still arrived, a hide cut short by a show would deactivate the object that
    // is now wanted.
    if (m_Slide) m_Slide->Dispose();
    Vector2 target = (visible ? _visible : _hidden).XY();
    auto slide = Tweener<>::tweenAnchoredPosition(_transform, target, Eases::quadInOut, _duration);
    auto arrive = [self = Ref(this), visible](TweenCallback::Event) {
        if (self) self->Arrive(visible);
    };
    m_Slide = TweenManagerExts::managed(TweenTimeline::builder().append(slide).append(arrive).build(), *this,
                                        TweenTime::OnUpdate);
    m_Slide->play(true);
}

void GuiImageBasedAnchoredPositionDock::Arrive(bool visible) {
    GuiImageBasedDock::SetVisible(visible);
    // Deactivated only on arrival, so that the object stays active while it slides out.
    if (!visible) Switch(_disableTransformIfHidden, _disableTransform, false);
}

COMPONENTS(GuiImageBasedDock, GuiImageBasedTweenDock, GuiImageBasedTweenDockWithResize,
           GuiImageBasedAnchoredPositionDock)

} // namespace services
