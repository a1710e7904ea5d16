#pragma once

#include "game/world/objects/interactable_object.h"

namespace game {

// Changes how an object looks and behaves while it lies in the selection bar.
class SelectificatorBase : public InteractableObject {
public:
    // Called when the object comes to rest in the bar, and when it is taken out again.
    virtual void SetGui() {}
    virtual void SetGame() {}
};

} // namespace game
