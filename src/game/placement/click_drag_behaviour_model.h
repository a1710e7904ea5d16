#pragma once

#include "game/objects/behaviour_model_base.h"

namespace game {

// For movable objects that can also be tapped.
class StandardClickDragDynamicBehaviourModel final : public StandardDynamicBehaviourModelBase {
public:
    StandardClickDragDynamicBehaviourModel();
};

} // namespace game
