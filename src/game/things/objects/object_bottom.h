#pragma once

#include "game/things/objects/interactable_object.h"

namespace game {

// Where an object stands on the ground, and how wide it is there.
class ObjectBottom final : public InteractableObject {
public:
    // From the object's own place; mirrored with it.
    Vector3 GetOffset() const;
    float GetWidth() const { return m_Width; }
    void Fields(FieldList&) override;

private:
    Vector3 m_Center;
    float m_Width = 0.5f;
};

} // namespace game
