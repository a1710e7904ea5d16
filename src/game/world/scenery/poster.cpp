/*
 * Shows one picture at a time and slides to the next on a countdown or a touch. The pictures stay
 * still under a common root, and only the root is tweened. During a slide two pictures are active,
 * and at its end both the root and the new picture return to zero.
 */
#include "game/world/scenery/poster.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "library/core/log.h"
#include "library/core/motion/tween_entities.h"
#include "library/core/random.h"
#include "library/core/random_picks.h"

namespace game {

namespace {
constexpr float SlideTime = 0.13f; // seconds, before smoothing stretches it
constexpr float SlideSmoothIn = 10, SlideSmoothOut = 0.03f;
} // namespace

FIELDS(Poster, InteractableObject, m_Posters, m_AnimRoot, m_PosterWidth, m_ChangeTime, m_ScrollSound)

void Poster::FirstFrameStep() {
    if (m_Posters.empty()) return Log::Warning(Description() + " has no pictures");
    // A random first wait keeps several posters from changing in step.
    m_Time = Misc::Random(0.0f, m_ChangeTime);
    m_Index = static_cast<size_t>(RandomItemIndex(m_Posters));
    ShowOnly(m_Index, m_Index);
}

void Poster::PhysicsStep() {
    m_Time -= Time::Delta();
    if (m_Time <= 0) ShowNext();
}

void Poster::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    if (!m_Busy) ShowNext();
}

void Poster::ShowOnly(size_t one, size_t other) {
    for (size_t i = 0; i < m_Posters.size(); i++) m_Posters[i]->SetActive(i == one || i == other);
}

void Poster::ShowNext() {
    // Restarting the countdown here means that a touch also postpones the next timed change.
    m_Time = m_ChangeTime;
    if (m_Posters.empty()) return;
    // The index wraps: with three pictures, 2 is followed by 0.
    size_t previous = std::exchange(m_Index, (m_Index + 1) % m_Posters.size());
    ShowOnly(previous, m_Index);
    m_Posters[previous]->SetLocalPosition({});
    m_Posters[m_Index]->SetLocalPosition({m_PosterWidth, 0, 0});
    m_AnimRoot->SetLocalPosition({});
    m_Busy = true;
    m_ScrollSound.Play(&Host());
    TweenAdaptive::Begin(*m_AnimRoot)
        .Stop()
        .New<LocalPositionTA>()
        .Set({-m_PosterWidth, 0, 0}, SlideTime)
        .SmoothIn(SlideSmoothIn)
        .SmoothOut(SlideSmoothOut)
        .Next()
        .FinishMethod([self = Ref(this)] {
            // The poster may be gone when the slide ends, hence the test.
            if (self) self->EndSlide();
        })
        .Go();
}

void Poster::EndSlide() {
    m_Busy = false;
    ShowOnly(m_Index, m_Index);
    // The root stood at minus one width and the picture at plus one, so zeroing both leaves the
    // picture where it was seen.
    m_Posters[m_Index]->SetLocalPosition({});
    m_AnimRoot->SetLocalPosition({});
}

COMPONENTS(Poster)

} // namespace game
