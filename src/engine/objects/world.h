#pragma once

#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A set of top-level objects that come and go together.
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
};

// All that lives: the loaded scenes with their objects, and the steps of their components.
class World {
public:
    // A new object, active, last below `parent`, or at the top of the target scene.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);

    // A deep copy of a template or of a living object, with references inside it turned to the copy. Fields that its
    // classes don't list have their first values. Keeps the original's local place, or its place in the world. The
    // components of active parts are created and enabled before the call returns.
    static SceneObject& Copy(const SceneObject& original, SceneObject* parent = nullptr, Keep keep = Keep::Local);
    // Copies as above, without a parent, and places the copy before its components' creation steps run.
    static SceneObject& CopyAt(const SceneObject& original, Vector3 position, Vector3 angles, Vector3 scale);
    // Copies its whole object; returns the same component there.
    template <class T>
    static T& Copy(const T& original, SceneObject* parent = nullptr, Keep keep = Keep::Local) {
        return static_cast<T&>(CopyComponent(original, parent, keep));
    }

    // At the end of this frame; until then it lives, is found and counted. Of a component, only itself goes. Nothing
    // happens to what is absent or dead.
    static void Destroy(const Ref<Object>& object);
    // Before the call returns. Its memory stays until the end of the frame, for calls it is still in.
    static void DestroyNow(const Ref<Object>& object);

    // Scenes, in the order of loading. The first one lives as long as the program.
    static const std::vector<Scene*>& Scenes();
    static Scene& AddScene(std::string name);
    static Scene* FindScene(std::string_view name);
    // At once, with all its objects.
    static void UnloadScene(Scene& scene);
    // Where new top-level objects go. The first scene again when that one is unloaded.
    static void SetTargetScene(Scene& scene);
    static Scene& TargetScene();
    // From now on the object outlives the scene it came with.
    static void KeepAcrossScenes(SceneObject& object);

    // By its path from a top-level object. Active objects come before inactive ones.
    static SceneObject* Find(std::string_view path);
    // The first of that name at any depth, an active one if there is any; what follows a "%" in an object's name may be
    // left out.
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

    // Runs the first-frame steps that are due now. The frame loop does it before each phase of steps; the game may ask
    // for it when it needs what was just loaded to be complete.
    static void RunFirstFrameSteps();

    // For the frame loop alone.
    static void StepPhysics();
    static void StepFrame();
    static void StepMotion();
    static void StepLateFrame();
    static void TellPause(bool paused);
    static void TellFocus(bool focused);
    static void TellQuit();
    static void EndFrame(); // destroys what was asked for, frees what is dead
    // Ends everything: all scenes, then what is left.
    static void Clear();

    // Runs a step and logs an error that leaves it, with the component it came from. False after an error.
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

    // For loading and copying alone: an object that isn't live yet, and bringing it to life.
    static SceneObject& CreateTemplate(std::string name, SceneObject* parent = nullptr);
    static Component& AddTo(SceneObject& object, const ComponentClass& type);
    static void BringToLife(const std::vector<SceneObject*>& roots, SceneObject* parent, Scene* scene);
    static void FreeTemplate(SceneObject& root);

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
    static void Expire(SceneObject& object);
    static void DestroyComponent(Component& component);
    static void TellChildrenChanged(SceneObject* parent);
    template <class Step>
    static void Walk(hooks::Bits hook, Step&& step);
};

} // namespace engine
