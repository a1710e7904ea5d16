#pragma once

namespace game {

// Interface for components through which something can hold their object: a holder's spot, a hand.
class IHeld {
public:
    virtual ~IHeld() = default;
    virtual bool IsHeld() const = 0;
};

    // Returns whether people can ride in the object where it is now.
    virtual bool TakesPassengers() const = 0;
} // namespace game
