#pragma once

#include "game/objects/interactable_object.h"

namespace game {

// Hears taps, and leaves drags to others.
class ClickDragInteractableObject : public InteractableObject {
public:
    static inline float DragClickTime = 0.2f; // seconds; the longest tap

    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    virtual void Click(Vector3 /*mousePosition*/) {}

private:
    double m_Time = 0;
};

} // namespace game
