/*
 * Fades a set of sprites through one shared alpha, and lays an arrow between two objects whose
 * distance drives that fade. CreationStep gathers the renderers, ChangeAlpha writes to them, and
 * Fade reads the first one's alpha to know where to resume. The arrow lays itself out again in
 * each FrameStep, but starts a fade only when its distance check changes.
 */
#include "services/hints/fading_object.h"

#include "engine/basics/time.h"
#include "engine/drawing/sprite_renderer.h"
#include "library/core/texture_exts.h"

namespace services {

namespace {

constexpr float HeadOverlapUnits = 0.012f; // hides the seam between the line and the head
constexpr float ShortestLineUnits = 1e-4f; // a size of zero would mean the sprite's own

} // namespace

FIELDS(FadingObject, AdvancedSceneBehaviour, _fadeCurve, _duration)
FIELDS(HintScrollingArrow, FadingObject, _startOffset, _finishOffset, _minDistance, _maxDistance, _arrow,
       _scrollingLine)

void FadingObject::CreationStep() {
    RunChilds<SpriteRenderer>([this](SpriteRenderer& renderer) { renderers.push_back(&renderer); });
    ChangeAlpha(0);
}

void FadingObject::Initialize(Ref<SceneObject>, Ref<SceneObject>) { isInitialized = true; }

void FadingObject::FadeIn() {
    StopRoutines();
    // Out of range nothing starts here; SetCanBeVisible calls again once the distance fits.
    if (canBeVisible) StartRoutine(Fade(true));
}

void FadingObject::FadeOut() {
    StopRoutines();
    StartRoutine(Fade(false));
}

void FadingObject::StopObject() {
    isInitialized = false;
    FadeOut();
}

void FadingObject::ChangeAlpha(float alpha) {
    for (Ref<SpriteRenderer> renderer : renderers)
        if (renderer) library::ChangeAlpha(*renderer, alpha);
}

Routine FadingObject::Fade(bool toVisible) {
    co_yield NextFrame;
    if ((toVisible && !isInitialized) || renderers.empty()) co_return;
    // With a `_duration` of 0.5, fading out from an alpha of 0.4 starts the timer at 0.6 * 0.5 =
    // 0.3, which leaves 0.2 seconds.
    float alpha = renderers[0]->m_Color.a;
    // An interrupted fade resumes from the matching point.
    for (float timer = Clamp01(toVisible ? alpha : 1 - alpha) * _duration; timer <= _duration;) {
        timer += Time::Delta();
        // A `_duration` of zero still gives one pass, where 1 replaces the division by zero.
        float faded = _fadeCurve.Evaluate(_duration > 0 ? timer / _duration : 1);
        ChangeAlpha(toVisible ? faded : 1 - faded);
        co_yield NextFrame;
    }
}

void HintScrollingArrow::Initialize(Ref<SceneObject> firstTransform, Ref<SceneObject> secondTransform) {
    isInitialized = true;
    _firstTransform = firstTransform;
    _secondTransform = secondTransform;
    FrameStep();
}

void HintScrollingArrow::FrameStep() {
    if (!isInitialized) return;
    // StopObject also clears `isInitialized`, so later frames return above instead of restarting
    // the fade-out each time.
    if (!_firstTransform || !_secondTransform) return StopObject();
    Vector2 from = _firstTransform->Position().XY(), to = _secondTransform->Position().XY();
    Lay(from, to);
    float distance = Distance(from, to);
    SetCanBeVisible(distance > _minDistance && distance < _maxDistance);
}

void HintScrollingArrow::Lay(Vector2 from, Vector2 to) {
    // The host moves and turns before the sprites are placed, because it carries along those below
    // it.
    Host().SetPosition((from + to) / 2);
    Host().SetAngles({0, 0, AngleInDeg(from, to)});
    Vector2 direction = (to - from).Normalized();
    _arrow->Host().SetPosition(to - direction * _finishOffset);
    float headLength = _arrow->m_Sprite->Size().x - HeadOverlapUnits;
    // From x = 0 to x = 5 with offsets of 0.3 and a `headLength` of 0.5, the line runs from 0.3 to
    // 4.2 and the tip lies at 4.7.
    Vector2 start = from + direction * _startOffset, end = to - direction * (headLength + _finishOffset);
    _scrollingLine->Host().SetPosition((start + end) / 2);
    _scrollingLine->m_Size = {std::max(Distance(start, end), ShortestLineUnits), _scrollingLine->Area().height};
}

void HintScrollingArrow::SetCanBeVisible(bool visible) {
    // The flag starts out true, so an arrow that is in range from the beginning gets no fade from
    // here and depends on a call to FadeIn.
    if (std::exchange(canBeVisible, visible) == visible) return;
    if (visible)
        FadeIn();
    else
        FadeOut();
}

COMPONENTS(FadingObject, HintScrollingArrow)

} // namespace services
