#pragma once

#include "engine/basics/ref.h"
#include "engine/maths/vectors.h"

#include <optional>

namespace engine {

class SceneObject;

// The user interface in front of the world: buttons, windows and texts, as elements on canvases.
class Interface {
public:
    // Returns whether this finger went down on an element that takes touches. The world doesn't receive such a finger
    // while it is down, nor in the frame in which it is lifted.
    static bool Holds(int finger);
    // Returns whether this finger is over an element now, wherever it went down.
    static bool IsOverElement(int finger);
    // Call when this finger presses a button that changes the screen. Returns false if the finger belongs to a
    // hammering that has changed the screen already: the button may have come up under it only then.
    static bool ClaimScreenChange(int finger);
    // Returns the last pressed element, if it is clickable. It stays selected until a finger goes down elsewhere.
    static SceneObject* Selected();
    // Returns where to touch an element, in pixels from the lower left of the screen, or nullopt if it isn't shown.
    static std::optional<Vector2> ScreenPoint(const SceneObject& element);

    // Only the frame loop calls these.
    static void TakeTouches(); // dispatches this frame's `Touches`
    static void Arrange();     // after all movement, before drawing
    // Only `Finger` calls this.
    static void Select(Ref<SceneObject> element);
    // Resets all fingers, for tests.
    static void Clear();
};

} // namespace engine
