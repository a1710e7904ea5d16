#pragma once

#include "game/world/objects/dynamic_object.h"

namespace game {

// The root of a tool on a cord. It reports contacts while it is held, like any DynamicObject, but it is a part of its
// machine: it is never registered or saved as a thing of its own, so its name needn't be unique.
class CordedObject final : public DynamicObject {
public:
    void Enable() override {}
};

} // namespace game
