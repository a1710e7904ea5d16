#pragma once

#include "engine/objects/scene_object.h"
#include "layers.h"

#include <string>
#include <string_view>

namespace game {

// Creates and destroys objects during play, and builds their ids: the template's key, "%", the seconds since 1970, "_"
// and a counter.
struct ProjectMisc {
    static std::string GenerateId(std::string_view name);
    // Returns the template key of a name or id.
    static std::string TruncateId(std::string_view name);
    // Returns the part after the "%", or the whole string if there is no "%".
    static std::string GetIdExtension(std::string_view name);

    // Creates a live copy of the template at a world position, with a new id.
    static SceneObject& Instantiate(const SceneObject& objectTemplate, Vector3 position, Vector3 rotation, float scale);
    static void PostCreate(SceneObject& object);

    // Destroys the object, after letting it finish its current action and unregister.
    static void SafeDestroyObject(Ref<SceneObject> object, bool immediate = false);
    static void DestroyComponent(Ref<Component> component);
    static void DestroyComponentImmidiate(Ref<Component> component);

    static inline int32_t m_GlobalId = 0;
};

} // namespace game
