/*
 * Keeps the floor buttons in step with the camera's floor, and the character button in step with
 * the selection bar. Refresh asks the floorer which neighbouring floors exist, and Show passes a
 * change on to the picture and its touch body. PlaceUp then reads the cached state of "down" to
 * decide where "up" stands.
 */
#include "game/world/buttons/game_buttons_animator.h"

#include "engine/objects/component_class.h"
#include "game/world/camera/camera_floorer.h"
#include "library/core/motion/tween_entities.h"

#include <algorithm>

namespace game {

namespace {

constexpr float ButtonDistance = 2.4f; // between the middles of "up" and "down", in units, where there is room
constexpr float LiftByBar = 4;         // units

} // namespace

FIELDS(GameButtonsAnimator, InteractableObject, m_Selection, m_Up, m_Down, m_UpPB, m_DownPB, m_MapCorner)

void GameButtonsAnimator::Refresh() {
    CameraFloorer* floorer = CameraFloorer::Current();
    if (!floorer) return;
    int floor = floorer->GetCurrentFloor();
    SetUpDownVisible(floorer->CanMoveToFloor(floor + 1), floorer->CanMoveToFloor(floor - 1));
}

void GameButtonsAnimator::SetUpDownVisible(bool up, bool down) {
    // The caches start as false, so without m_FirstTime a first request to hide both buttons would
    // be taken for no change and leave them as the scene had them.
    if (!m_FirstTime && up == m_UpCache && down == m_DownCache) return;
    Show(m_Down, m_DownPB, down, m_DownCache);
    Show(m_Up, m_UpPB, up, m_UpCache);
    m_FirstTime = false;
}

void GameButtonsAnimator::PlaceUp() {
    if (!m_Up || !m_Down || !m_MapCorner) return;
    // Dividing by the scale turns world distance into the button's own units. With "down" at x 8,
    // the map corner at 2 and a scale of 2, toMap is 3, so "up" stands 1.5 to the left instead of
    // 2.4.
    float toMap = (m_Down->Position().x - m_MapCorner->Position().x) / m_Down->Scale().x;
    float distance = m_DownCache ? std::min(ButtonDistance, toMap / 2) : 0;
    for (SceneObject* child : m_Up->Children()) child->SetLocalPosition({-distance, 0, 0});
}

void GameButtonsAnimator::Show(const Ref<SceneObject>& button, const Ref<PhysicsBody>& body, bool visible,
                               bool& cache) {
    if (!m_FirstTime && visible == cache) return;
    cache = visible;
    if (button) button->SetActive(visible);
    if (body) body->EnableBy(visible, std::to_string(HashCode()));
}

void GameButtonsAnimator::SetSelectionOpen(bool open, bool silent) {
    if (!m_Selection) return;
    Vector3 place{0, open ? LiftByBar : 0, 0};
    TweenAdaptive& tween = TweenAdaptive::Begin(*m_Selection);
    if (silent) {
        // A tween still running would pull the group away from the place set next.
        tween.Stop();
        m_Selection->SetLocalPosition(place);
    } else {
        tween.New<LocalPositionTA>().Set(place, 0.1f).SmoothIn(10).SmoothOut(0.03f).Next().Go();
    }
}

COMPONENTS(GameButtonsAnimator)

} // namespace game
