#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/ref.h"

#include <optional>

namespace engine {

class SceneObject;

// Buttons, windows and texts before the world: their elements lie on canvases.
class Interface {
public:
    // Whether this finger is the interface's own: it came down on an element that takes touches. The world isn't told
    // of it for as long as it stays down, nor in the frame in which it is lifted.
    static bool Holds(int finger);
    // Whether this finger is over an element now, wherever it came down.
    static bool IsOverElement(int finger);
    // The element that was pressed last, if it can be clicked: it stays selected until a finger comes down elsewhere.
    static SceneObject* Selected();
    // Where to touch an element, in pixels from the lower left of the screen. None when it doesn't show.
    static std::optional<Vector2> ScreenPoint(const SceneObject& element);

    // For the frame loop alone.
    static void TakeTouches(); // those that `Touches` tells of in this frame
    static void Arrange();     // once everything has moved, before it is drawn
    // For its fingers alone.
    static void Select(Ref<SceneObject> element);
    // Forgets the fingers, for tests.
    static void Clear();
};

} // namespace engine
