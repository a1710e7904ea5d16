#pragma once

namespace game {

// Small children often tap twice. For a switch, the second tap must not undo the first one.
class DoubleTap {
public:
    // Call this once for each touch. Returns true if the touch is the second one of a double tap.
    bool IsSecond();

private:
    double m_First = -1; // game time
};

} // namespace game
