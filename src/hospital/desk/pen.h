#pragma once

#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace hospital {

class Paper;

// Writes on every sheet that its DynamicInteraction body touches, while a finger moves it.
class Pen final : public InteractableObject {
public:
    void FirstFrameStep() override;
    void ActionStay(Vector3 mousePosition) override;
    void ActionUp(Vector3 mousePosition) override;
    void ColliderEnters(PhysicsBody& p, PhysicsBody& ownCollider) override;
    void ColliderExits(PhysicsBody& p, PhysicsBody& ownCollider) override;
    void Fields(FieldList&) override;

private:
    AudioPlayer _writingSoundPlayer; // a loop
    Vector3 _lastPosition;           // where the pen last wrote
    Refs<Paper> _papers;             // under the pen, each once
};

} // namespace hospital
