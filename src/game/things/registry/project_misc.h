#pragma once

#include "engine/objects/scene_object.h"
#include "layers.h"

#include <string>
#include <string_view>

namespace game {

// How objects come and go during play, and how their ids are made: the template's key, "%", the seconds since 1970, "_"
// and a counter.
struct ProjectMisc {
    static std::string GenerateId(std::string_view name);
    // The template's key of a name or id.
    static std::string TruncateId(std::string_view name);
    // What follows the "%"; the whole text without one.
    static std::string GetIdExtension(std::string_view name);

    // A living copy at a place in the world, with an id of its own.
    static SceneObject& Instantiate(const SceneObject& objectTemplate, Vector3 position, Vector3 rotation, float scale);
    static void PostCreate(SceneObject& object);

    // Lets the object finish what it does and leave the registries first.
    static void SafeDestroyObject(Ref<SceneObject> object, bool immediate = false);
    static void DestroyComponent(Ref<Component> component);
    static void DestroyComponentImmidiate(Ref<Component> component);

    static inline int32_t m_GlobalId = 0;
};

} // namespace game
