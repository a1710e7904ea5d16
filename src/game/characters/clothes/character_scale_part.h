#pragma once

#include "game/world/objects/interactable_object.h"

namespace game {

// Folds away a part of a character that would stick through a seat.
class CharacterScalePart : public InteractableObject {
public:
    // `sc` is 1 to show the part and 0 to fold it. `silent` skips the motion.
    void SetScale(float sc, bool silent);
    // Returns the part, or null.
    virtual SceneObject* GetTransform() const { return nullptr; }
    void EnableStep() override { SetScale(m_Scale, true); }
    void Fields(FieldList&) override;

private:
    Vector3 m_Displacement{0, 0.2f, 0}; // the folded part moves by a fifth of this
    Vector3 m_MinScale{0.5f, 0.5f, 0.5f};
    float m_Time = 0.3f; // seconds
    float m_Scale = 1;
};

class CharacterCoat final : public CharacterScalePart {
public:
    SceneObject* GetTransform() const override;
};

class CharacterTail final : public CharacterScalePart {
public:
    SceneObject* GetTransform() const override;
};

} // namespace game
