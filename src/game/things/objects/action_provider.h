#pragma once

#include "engine/basics/event.h"
#include "layers.h"

#include <cstdint>
#include <string>

namespace game {

// Marks the name of an event that data can wire calls to.
using ActionTag = const char*;

// Something whose events others can subscribe actions to, by the events' names.
class IActionProvider {
public:
    virtual ~IActionProvider() = default;
    // The token, for unsubscribing; 0, and nothing subscribed, when there is no action.
    virtual int64_t SubscribeTo(const std::string& eventKey, Action<> action) = 0;
    virtual void UnsubscribeWithToken(int64_t token) = 0;
};

} // namespace game
