#pragma once

#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A set of root objects that are loaded and unloaded together.
class Scene {
public:
    const std::string& Name() const { return m_Name; }
    const std::vector<SceneObject*>& Roots() const { return m_Roots; }

private:
    friend class World;
    friend class SceneObject;
    explicit Scene(std::string name)
        : m_Name(std::move(name)) {}
    std::string m_Name;
    std::vector<SceneObject*> m_Roots;
    bool m_Ending = false;
};

// Owns the loaded scenes and their objects, and calls the steps of their components.
class World {
public:
    // Creates an active object as the last child of `parent`, or as a root of the target scene.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);

    // Deep-copies a template or a live object, remapping references within it to the copy. Fields not listed in FIELDS
    // get their defaults. `keep` chooses between the original's local and world transform. Components on active objects
    // are created and enabled before this returns.
    static SceneObject& Copy(const SceneObject& original, SceneObject* parent = nullptr, Keep keep = Keep::Local);
    // Copies as above, without a parent, and places the copy before its components' creation steps run.
    static SceneObject& CopyAt(const SceneObject& original, Vector3 position, Vector3 angles, Vector3 scale);
    // Copies the component's whole host and returns the matching component of the copy.
    template <class T>
    static T& Copy(const T& original, SceneObject* parent = nullptr, Keep keep = Keep::Local) {
        return static_cast<T&>(CopyComponent(original, parent, keep));
    }

    // Destroys the object at the end of this frame; until then searches still find it. Destroying a component leaves
    // its host alone. Does nothing for null, and logs an error for a template or a loaded asset.
    static void Destroy(const Ref<Object>& object);
    // Destroys the object at once. Its memory stays valid until the end of the frame, for methods still running on it.
    static void DestroyNow(const Ref<Object>& object);

    // Returns the scenes in loading order. The first one lives as long as the program.
    static const std::vector<Scene*>& Scenes();
    static Scene& AddScene(std::string name);
    static Scene* FindScene(std::string_view name);
    // Destroys the scene and all its objects at once.
    static void UnloadScene(Scene& scene);
    // Sets the scene that receives new root objects. Reverts to the first scene when that scene is unloaded.
    static void SetTargetScene(Scene& scene);
    static Scene& TargetScene();
    // Makes a root object survive the unloading of its scene. Does nothing for others: they stay with their parent.
    static void KeepAcrossScenes(SceneObject& object);

    // Finds an object by its path from a root, preferring active objects. Returns null if there is none.
    static SceneObject* Find(std::string_view path);
    // Finds the first object of that name at any depth, preferring active ones. A "%..." suffix may be omitted.
    static SceneObject* FindByName(std::string_view name);
    template <class T, class F>
    static void ForEach(bool inactiveToo, F&& visit) {
        Snapshot found;
        CollectAll(inactiveToo, CastsTo<T>, found);
        Visit<T>(found, visit);
    }
    template <class T>
    static T* FindFirst(bool inactiveToo = false) {
        T* first = nullptr;
        ForEach<T>(inactiveToo, [&first](T& one) { first = first ? first : &one; });
        return first;
    }

    // Runs all pending FirstFrameSteps. The frame loop calls this before the physics and frame steps; the game may call
    // it to finish initialising objects that it has just loaded.
    static void RunFirstFrameSteps();

    // Only the frame loop calls these.
    static void StepPhysics();
    static void StepFrame();
    static void StepMotion();
    static void StepLateFrame();
    static void NotifyPause(bool paused);
    static void NotifyFocus(bool focused);
    static void NotifyQuit();
    static void EndFrame(); // carries out pending Destroy calls and frees destroyed objects
    // Destroys all scenes, then all remaining objects.
    static void Clear();

    // Calls `step`. If it throws, logs the exception with the component's name and returns false.
    template <class F>
    static bool Guard(const Component& component, F&& step) {
        try {
            step();
            return true;
        } catch (...) {
            Report(component);
            return false;
        }
    }

    // Only loading and copying call these: they build objects that aren't live yet, then make them live.
    static SceneObject& CreateTemplate(std::string name, SceneObject* parent = nullptr);
    static Component& AddTo(SceneObject& object, const ComponentClass& type);
    static void MakeLive(const std::vector<SceneObject*>& roots, SceneObject* parent, Scene* scene);
    static void FreeTemplate(SceneObject& root);
    // Destroys a part of a scene or template whose file is still being read.
    static void Discard(SceneObject& object) { DestroyObject(object); }
    static void Discard(Component& component) { DestroyComponent(component); }

private:
    friend class Component;
    friend class SceneObject;
    static SceneObject& CopyPlaced(const SceneObject& original, SceneObject* parent, Keep keep);
    static Component& CopyComponent(const Component& original, SceneObject* parent, Keep keep);
    static void Report(const Component& component);

    static void UpdateActive(SceneObject& object, std::vector<Component*>& changed);
    static void Settle(SceneObject& changedRoot);
    static void Wake(const std::vector<Component*>& components);
    static void Refresh(Component& component);
    static void Join(Component& component);
    static void Leave(Component& component);
    static void End(const std::vector<Component*>& components);
    static void DestroyObject(SceneObject& object);
    static void Expire(SceneObject& object, std::vector<Object*>& expired);
    static void DestroyComponent(Component& component);
    static void NotifyChildrenChanged(SceneObject* parent);
    template <class Step>
    static void Walk(hooks::Bits hook, Step&& step);
};

} // namespace engine
