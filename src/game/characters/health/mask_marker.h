#pragma once

#include "engine/objects/component.h"
#include "layers.h"

namespace game {

// Marks a mask, a visor or a glove as protective equipment. It sits on the item's root.
class MaskMarker final : public Component {};

} // namespace game
