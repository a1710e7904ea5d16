#pragma once

#include "engine/motion/clip_player.h"
#include "game/world/objects/interactable_object.h"
#include "game/world/objects/touch_answer.h"

namespace game {

// Plays a clip when a finger presses the object. For objects whose own reaction to a touch is late or conditional.
class ClipOnDown final : public InteractableObject, public TouchAnswer {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void Fields(FieldList&) override;

private:
    void Answer() override;

    Ref<ClipPlayer> m_Animation;
};

} // namespace game
