#pragma once

#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"
#include "library/values/equality.h"

#include <functional>
#include <memory>

namespace library {

// Limits how long a manager may play, for instance to the life of a scene object. Copies compare equal.
class TweenManagerLifetime {
public:
    explicit TweenManagerLifetime(std::function<bool()> keepRunning)
        : m_KeepRunning(std::make_shared<std::function<bool()>>(std::move(keepRunning))) {}
    TweenManagerLifetime(const SceneObject& sceneObject)
        : TweenManagerLifetime(fromSceneObject(sceneObject)) {}
    TweenManagerLifetime(const Component& component)
        : TweenManagerLifetime(fromComponent(component)) {}

    static const TweenManagerLifetime unbounded;
    static TweenManagerLifetime fromSceneObject(const SceneObject& sceneObject) {
        return TweenManagerLifetime([object = Ref<const SceneObject>(&sceneObject)] { return bool(object); });
    }
    // Uses the lifetime of the component's object: the component itself may be destroyed earlier.
    static TweenManagerLifetime fromComponent(const Component& component) { return fromSceneObject(component.Host()); }

    bool keepRunning() const { return (*m_KeepRunning)(); }
    bool operator==(const TweenManagerLifetime&) const = default;
    int32_t GetHashCode() const { return HashOf(m_KeepRunning); }

private:
    std::shared_ptr<const std::function<bool()>> m_KeepRunning;
};
inline const TweenManagerLifetime TweenManagerLifetime::unbounded([] { return true; });

} // namespace library
