#pragma once

#include "engine/basics/event.h"
#include "layers.h"

#include <cstdint>
#include <string>

namespace game {

// The name of an event that JSON can wire calls to.
using ActionTag = const char*;

// A component with named events that callbacks can subscribe to.
class IActionProvider {
public:
    virtual ~IActionProvider() = default;
    // Subscribes `action` and returns a token for unsubscribing. Returns 0 and does nothing if `action` is empty.
    virtual int64_t SubscribeTo(const std::string& eventKey, Action<> action) = 0;
    virtual void UnsubscribeWithToken(int64_t token) = 0;
};

} // namespace game
