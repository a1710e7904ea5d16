#pragma once

#include "game/world/objects/interactable_object.h"

namespace game {

// Base class of components that react to their object being dragged.
class ObjectDragger : public InteractableObject {};

// Mirrors an object's model to face the direction in which it is dragged.
class ObjectFlip final : public ObjectDragger {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionStay(Vector3 mousePosition) override;
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;
    virtual void SetFlip(bool flip);
    bool IsFliped() const { return m_Flip; }
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_CharacterSnapperHolderTransform; // a seat that is mirrored as well
    Ref<SceneObject> m_Model;
    bool m_Invert = false; // the unflipped model faces the other way
    static constexpr float m_DirrectionChangeThreshold = 0.6f;
    Vector2 m_LastPosition;
    bool m_Flip = false;
};

} // namespace game
