#pragma once

#include "engine/basics/event.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"
#include "layers.h"

#include <vector>

namespace library {

// The type in which to store a run's callback. The run functions also accept a lambda directly.
template <class T>
struct ComponentRunnerDelegate {
    using Run = Action<T&>;
};
struct ComponentRunnerDelegate2 {
    using Run = Action<Component&>;
};

enum class Inactive { Skip, Include };

// Components keep no references to the other components of their object. To call all components of a type, they look
// them up at that moment:
//
//     Misc::RunChilds<IPostLoad>(this, [](IPostLoad& one) { one.PostLoad(); });
//
// A run visits the components that existed when it began and are still alive. Callbacks may change anything and start
// other runs. With a null start or a null action, nothing is visited. An exception ends the run and propagates.
namespace Misc {

template <class F>
bool IsCallable(const F& f) {
    if constexpr (requires { f.operator bool(); })
        return static_cast<bool>(f);
    else
        return true;
}

// Visits the component's own object.
template <class T, class F>
void Run(const Ref<const Component>& component, F&& f) {
    if (component && IsCallable(f)) component->ForEach<T>(In::Object, f);
}
// Takes the type at run time: `type` is CastsTo<Kind>. This is the only run that logs a null start.
void Run(const Ref<const Component>& component, const ComponentRunnerDelegate2::Run& f, const Casts& type);

// Visits the component's object and its descendants.
template <class T, class F>
void RunChilds(const Ref<const Component>& component, F&& f, Inactive inactive = Inactive::Skip) {
    if (component && IsCallable(f)) component->ForEach<T>(inactive == Inactive::Skip ? In::ActiveBelow : In::Below, f);
}

// Works like `RunChilds`, but skips the subtrees of nested owners: descendants that have a TO.
template <class T, class TO, class F>
void RunChildsObjectScope(const Ref<const Component>& component, F&& f) {
    if (!component || !IsCallable(f)) return;
    Snapshot found;
    CollectOwned(component->Host(), true, CastsTo<T>, CastsTo<TO>, found);
    Visit<T>(found, f);
}
// Returns the same components as a list.
template <class T, class TO>
std::vector<T*> FindComponentsWithTreeException(const SceneObject& start, Inactive inactive = Inactive::Include) {
    Snapshot found;
    CollectOwned(start, inactive == Inactive::Include, CastsTo<T>, CastsTo<TO>, found);
    std::vector<T*> list;
    Visit<T>(found, [&list](T& one) { list.push_back(&one); });
    return list;
}

// Visits all loaded scenes.
template <class T, class F>
void RunAll(F&& f, Inactive inactive = Inactive::Include) {
    Snapshot found;
    CollectAll(inactive == Inactive::Include, CastsTo<T>, found);
    Visit<T>(found, f);
}

// Visits the component's object, then that object and its ancestors: its own components are visited twice.
template <class T, class F>
void RunParent(const Ref<const Component>& component, F&& f, Inactive inactive = Inactive::Skip) {
    Run<T>(component, f);
    if (component && IsCallable(f)) component->ForEach<T>(inactive == Inactive::Skip ? In::ActiveAbove : In::Above, f);
}

// Returns the T on the object, or else on its nearest ancestor that has one, or null.
template <class T>
T* GetParentObject(const SceneObject& start, Inactive inactive = Inactive::Skip) {
    T* own = start.Get<T>();
    return own ? own : start.Get<T>(inactive == Inactive::Skip ? In::ActiveAbove : In::Above);
}

} // namespace Misc

} // namespace library
