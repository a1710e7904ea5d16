#pragma once

#include "engine/basics/event.h"

namespace game {

// Interface for components through which something can hold their object: a holder's spot, a hand.
class IHeld {
public:
    virtual ~IHeld() = default;
    virtual bool IsHeld() const = 0;
    // Returns whether people can ride in the object where it is now.
    virtual bool TakesPassengers() const = 0;
    // Returns a callback that gives a released object back to where it is held now; null if it isn't held.
    virtual Action<> WayBack() = 0;
    // Returns whether an object that a finger only touches always stays there. A hand keeps it, but a machine's holder
    // may let it go.
    virtual bool KeepsTouched() const = 0;
};

} // namespace game
