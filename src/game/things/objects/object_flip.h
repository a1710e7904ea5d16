#pragma once

#include "game/things/objects/interactable_object.h"

namespace game {

// The base of components that follow the drag of their object.
class ObjectDragger : public InteractableObject {};

// Turns an object's look to the side it is dragged to.
class ObjectFlip final : public ObjectDragger {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionStay(Vector3 mousePosition) override;
    void ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;
    virtual void SetFlip(bool flip);
    bool IsFliped() const { return m_Flip; }
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_CharacterSnapperHolderTransform; // a seat that is mirrored as well
    Ref<SceneObject> m_Model;
    bool m_Invert = false; // unflipped it faces the other way
    static constexpr float m_DirrectionChangeThreshold = 0.6f;
    Vector2 m_LastPosition;
    bool m_Flip = false;
};

} // namespace game
