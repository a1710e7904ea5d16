/*
 * Pins an object to the left, right or centre of the screen's top or bottom edge. CalcSampleVector
 * picks the point in pixels, and Refresh converts it to world space and sets the host beside it.
 * CreationStep must have recorded the starting scale and depth first, as Refresh relies on both.
 */
#include "game/world/buttons/physics_button_rect.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"
#include "engine/window/screen.h"
#include "game/world/camera/camera_controll.h"

namespace game {

FIELDS(PhysicsButtonRect, AdvancedSceneBehaviour, m_LeftRightOrent, m_Top, m_Distance)

void PhysicsButtonRect::CreationStep() {
    m_InitialScale = Host().Scale().x;
    m_InitialPosition = Host().Position();
    CalcSampleVector();
}

void PhysicsButtonRect::CalcSampleVector() {
    Vector2 size = Screen::Size();
    float x = m_LeftRightOrent == PhysicsButtonOrent::Left    ? 0
              : m_LeftRightOrent == PhysicsButtonOrent::Right ? size.x
                                                              : size.x / 2;
    m_SampleVector = {x, m_Top ? size.y : 0};
}

void PhysicsButtonRect::Refresh() {
    if (!CameraControll::Instance) return;
    if (Int2 screen{Screen::Width(), Screen::Height()}; screen != m_Screen) {
        m_Screen = screen;
        CalcSampleVector();
        m_LastPosition = {};
    }
    Vector3 corner = CameraControll::Instance->ScreenToWorldPoint(m_SampleVector);
    if (corner == m_LastPosition) return;
    m_LastPosition = corner;
    // The margin follows the host's scale: a distance of 1.5 at a starting scale of 1 becomes 0.75
    // once the scale is 0.5.
    Vector2 distance = m_Distance * (Host().Scale().x / m_InitialScale);
    float x = m_LeftRightOrent == PhysicsButtonOrent::Left    ? corner.x + distance.x
              : m_LeftRightOrent == PhysicsButtonOrent::Right ? corner.x - distance.x
                                                              : corner.x - distance.x / 2;
    // World y grows upward, so the margin is subtracted at the top and added at the bottom. The
    // starting z is kept because the converted corner's depth belongs to the camera.
    Host().SetPosition({x, m_Top ? corner.y - distance.y : corner.y + distance.y, m_InitialPosition.z});
}

COMPONENTS(PhysicsButtonRect)

} // namespace game
