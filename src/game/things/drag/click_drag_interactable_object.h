#pragma once

#include "game/things/objects/interactable_object.h"

namespace game {

// Hears taps, and leaves drags to others.
class ClickDragInteractableObject : public InteractableObject {
public:
    static constexpr float DragClickTime = 0.2f; // seconds; shorter touches are taps
    // Whether a finger that came down at that game time and goes up now has tapped.
    static bool IsTap(double down);

    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    virtual void Click(Vector3 /*mousePosition*/) {}

private:
    double m_Time = 0;
};

} // namespace game
