#include "game/characters/body/character_dragger.h"

#include "engine/basics/time.h"
#include "game/characters/body/character_animator.h"
#include "game/world/objects/dynamic_object.h"

#include <numeric>

namespace game {

namespace {

constexpr float PowerPerUnit = 4; // of the finger's movement in one frame
constexpr float MaxPower = 1.5f;
constexpr size_t AveragedFrames = 5;
constexpr float SwingSpeed = 4, SwingBackSpeed = 5; // power per second
constexpr float RestingPower = 0.2f;                // below this, the limbs swing back
constexpr float ReleaseSpeed = 8;                   // power per second

// Adds a frame's value to `recent` and returns the new average.
float AddDragSpeed(float value, std::vector<float>& recent) {
    if (recent.size() >= AveragedFrames) recent.erase(recent.begin());
    recent.push_back(std::clamp(value, -MaxPower, MaxPower));
    return std::accumulate(recent.begin(), recent.end(), 0.0f) / static_cast<float>(recent.size());
}

} // namespace

FIELDS(CharacterDragger, ObjectDragger, m_DynamicObject)

void CharacterDragger::ActionDown(Vector3 mousePosition, int index) {
    ObjectDragger::ActionDown(mousePosition, index);
    m_LastPosition = mousePosition.XY();
    std::ranges::fill(m_HorizontalValues, 0.0f);
    std::ranges::fill(m_VertivalValues, 0.0f);
    m_DynamicObject->LogCharacterAction("PickUp");
}

void CharacterDragger::ActionStay(Vector3 worldPos) {
    Vector2 moved = worldPos.XY() - std::exchange(m_LastPosition, worldPos.XY());
    Vector2 value{-moved.x * PowerPerUnit, moved.y * PowerPerUnit};
    Run<ObjectFlip>([&value](ObjectFlip& flip) {
        if (flip.IsFliped()) value.x = -value.x;
    });
    float speedX = std::abs(value.x) < RestingPower ? SwingBackSpeed : SwingSpeed;
    Vector2& power = m_AnimationDragPower;
    power.x = MoveTowards(power.x, AddDragSpeed(value.x, m_HorizontalValues), speedX * Time::Delta());
    power.y = MoveTowards(power.y, AddDragSpeed(value.y, m_VertivalValues), SwingSpeed * Time::Delta());
    SetDragPower(power);
}

void CharacterDragger::ActionUp(Vector3 mousePosition) {
    ObjectDragger::ActionUp(mousePosition);
    m_DynamicObject->LogCharacterAction("Release");
}

// Lets the limbs swing out while the character falls.
void CharacterDragger::FrameStep() {
    if (m_Pressed || m_AnimationDragPower == FallingPower) return;
    m_AnimationDragPower = MoveTowards(m_AnimationDragPower, FallingPower, ReleaseSpeed * Time::Delta());
    SetDragPower(m_AnimationDragPower);
}

void CharacterDragger::SetDragPower(Vector2 power) {
    Run<CharacterAnimatorBase>([power](CharacterAnimatorBase& animator) { animator.SetDragPower(power); });
}

COMPONENTS(CharacterDragger)

} // namespace game
