#pragma once

#include "game/things/objects/interactable_object.h"

namespace game {

// A bag on a stand, which runs while its DripMount is on a patient's arm.
class Drip : public InteractableObject {
public:
    void SetDroping(bool droping);
    bool IsDroping() const { return m_Droping; }

private:
    bool m_Droping = false;
};

} // namespace game
