#pragma once

namespace game {

// Interface for components that pose their object when it comes to rest in a seat.
class IIdlePose {
public:
    virtual ~IIdlePose() = default;
    virtual void TakeIdlePose() = 0;
};

} // namespace game
