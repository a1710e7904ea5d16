#pragma once

#include "game/world/objects/interactable_object.h"

namespace game {

enum class CharacterEyesState : int32_t { Auto, Closed, Opened }; // Auto blinks
ENUM_NAMES(CharacterEyesState, Auto, Closed, Opened)

// Blinks at random. A sick character's eyes stay closed, and open for a moment in place of a blink.
class CharacterEyes final : public InteractableObject {
public:
    virtual void SetAnimationState(CharacterEyesState s);
    void SetSick(bool value);
    SceneObject& GetEyes() const { return *m_Eyes; }
    void PhysicsStep() override;
    void Fields(FieldList&) override;

private:
    void NextEyesFrame();
    void ShowFrame(size_t frame);

    Ref<SceneObject> m_Eyes; // its first child is the open eyes, its second the closed ones
    CharacterEyesState m_State = CharacterEyesState::Auto;
    size_t m_Frame = 0;
    float m_Time = 0; // seconds until the next frame
    bool m_Sick = false;
};

} // namespace game
