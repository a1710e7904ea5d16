#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/component.h"
#include "engine/objects/world.h"

namespace engine {

// The topmost element that a finger at this point of the screen means; null when it means the world. What can be
// clicked is at least as large as a small finger, as far as its neighbours leave room.
SceneObject* ElementAt(Vector2 pixels);

// The object itself or the nearest above it with a working component of that kind.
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
