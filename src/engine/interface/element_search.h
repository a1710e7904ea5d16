#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/component.h"
#include "engine/objects/world.h"

namespace engine {

// Returns the topmost element at this screen point, or null if the touch belongs to the world. The hit area of a
// clickable element is enlarged to a small finger's size, as far as its neighbours leave room.
SceneObject* ElementAt(Vector2 pixels);

// Returns the object itself or its nearest ancestor with an enabled component of that type.
template <class Handler>
SceneObject* NearestWith(SceneObject* object) {
    for (; object; object = object->Parent()) {
        bool works = false;
        object->ForEach<Handler>(In::Object, [&works](Handler& handler) {
            works = works || dynamic_cast<Component&>(handler).ActiveAndEnabled();
        });
        if (works) return object;
    }
    return nullptr;
}

// Calls `notify` with each enabled component of that kind on the object, in their order. Logs exceptions and goes on.
template <class Handler, class F>
void Notify(const SceneObject& object, F&& notify) {
    object.ForEach<Handler>(In::Object, [&notify](Handler& handler) {
        auto& component = dynamic_cast<Component&>(handler);
        if (component.ActiveAndEnabled()) World::Guard(component, [&] { notify(handler); });
    });
}

} // namespace engine
