#pragma once

#include "game/world/objects/object_flip.h"

#include <vector>

namespace game {

class DynamicObject;

// Turns the finger's movement into the drag power that swings a dangling character's limbs. The power is positive
// horizontally when the finger moves left, and vertically when it moves up.
class CharacterDragger final : public ObjectDragger {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionStay(Vector3 worldPos) override;
    void ActionUp(Vector3 mousePosition) override;
    // Discounts a move of the character that the finger didn't make, such as the camera's scrolling.
    void Displace(Vector2 d) { m_LastPosition += d; }
    void FrameStep() override;
    void Fields(FieldList&) override;

private:
    static constexpr Vector2 FallingPower{0, -0.3f}; // while no finger holds the character

    void SetDragPower(Vector2 power);

    Ref<DynamicObject> m_DynamicObject;
    Vector2 m_LastPosition;                                  // of the finger
    std::vector<float> m_HorizontalValues, m_VertivalValues; // the speeds of the last few frames
    Vector2 m_AnimationDragPower = FallingPower;
};

} // namespace game
