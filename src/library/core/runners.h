#pragma once

#include "engine/basics/event.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"
#include "layers.h"

#include <vector>

namespace library {

// For those who keep the action of a run. A lambda can be handed over as it is.
template <class T>
struct ComponentRunnerDelegate {
    using Run = Action<T&>;
};
struct ComponentRunnerDelegate2 {
    using Run = Action<Component&>;
};

enum class Inactive { Skip, Include };

// Components keep no references to the others of their object. To tell all of a kind something, they look for them at
// that moment:
//
//     Misc::RunChilds<IPostLoad>(this, [](IPostLoad& one) { one.PostLoad(); });
//
// A run visits what was there when it began and still lives. The visited may change anything and start other runs. From
// what is absent, or with an absent action, nothing is visited. An error leaves the run.
namespace Misc {

template <class F>
bool IsGiven(const F& f) {
    if constexpr (requires { f.operator bool(); })
        return static_cast<bool>(f);
    else
        return true;
}

// On its own object.
template <class T, class F>
void Run(const Ref<const Component>& component, F&& f) {
    if (component && IsGiven(f)) component->ForEach<T>(In::Object, f);
}
// For a kind that is chosen while the program runs: `type` is CastsTo<Kind>. The only run that logs an absent start.
void Run(const Ref<const Component>& component, const ComponentRunnerDelegate2::Run& f, const Casts& type);

// On its object and below it.
template <class T, class F>
void RunChilds(const Ref<const Component>& component, F&& f, Inactive inactive = Inactive::Skip) {
    if (component && IsGiven(f)) component->ForEach<T>(inactive == Inactive::Skip ? In::ActiveBelow : In::Below, f);
}

// As `RunChilds`, without the parts that belong to a nested owner: an object below that carries a TO.
template <class T, class TO, class F>
void RunChildsObjectScope(const Ref<const Component>& component, F&& f) {
    if (!component || !IsGiven(f)) return;
    Snapshot found;
    CollectOwned(component->Host(), true, CastsTo<T>, CastsTo<TO>, found);
    Visit<T>(found, f);
}
// The same ones as a list.
template <class T, class TO>
std::vector<T*> FindComponentsWithTreeException(const SceneObject& start, Inactive inactive = Inactive::Include) {
    Snapshot found;
    CollectOwned(start, inactive == Inactive::Include, CastsTo<T>, CastsTo<TO>, found);
    std::vector<T*> list;
    Visit<T>(found, [&list](T& one) { list.push_back(&one); });
    return list;
}

// In all loaded scenes.
template <class T, class F>
void RunAll(F&& f, Inactive inactive = Inactive::Include) {
    Snapshot found;
    CollectAll(inactive == Inactive::Include, CastsTo<T>, found);
    Visit<T>(found, f);
}

// On its object, and then from there upwards: its own are visited twice.
template <class T, class F>
void RunParent(const Ref<const Component>& component, F&& f, Inactive inactive = Inactive::Skip) {
    Run<T>(component, f);
    if (component && IsGiven(f)) component->ForEach<T>(inactive == Inactive::Skip ? In::ActiveAbove : In::Above, f);
}

// On the object itself, else the nearest one above; null when there is none.
template <class T>
T* GetParentObject(const SceneObject& start, Inactive inactive = Inactive::Skip) {
    T* own = start.Get<T>();
    return own ? own : start.Get<T>(inactive == Inactive::Skip ? In::ActiveAbove : In::Above);
}

} // namespace Misc

} // namespace library
