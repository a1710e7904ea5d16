#pragma once

#include "game/world/objects/interactable_object.h"

namespace game {

// An object's footprint: the point where it touches the ground, and its width there.
class ObjectBottom final : public InteractableObject {
public:
    // Returns the footprint's offset from the object's position, mirrored with the object.
    Vector3 GetOffset() const;
    float GetWidth() const { return m_Width; }
    void Fields(FieldList&) override;

private:
    Vector3 m_Center;
    float m_Width = 0.5f;
};

} // namespace game
