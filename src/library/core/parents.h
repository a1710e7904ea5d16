#pragma once

#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"
#include "library/values/seq.h"

namespace library {

inline namespace TransformExts {

// Returns the nearest such component on the object or its ancestors, including inactive ones.
template <class A>
Option<Ref<A>> GetComponentInParents(const SceneObject& start, bool includeSelf = true) {
    const SceneObject* from = includeSelf ? &start : start.Parent();
    return Option<>::A(Ref<A>(from ? from->Get<A>(In::Above) : nullptr));
}

// Returns the first such component of the object and of each ancestor, from the object upwards.
template <class A>
auto GetComponentsInParents(const SceneObject& start, bool includeSelf = true) {
    return Seq([from = Ref<const SceneObject>(includeSelf ? &start : start.Parent())] {
        return [at = from]() mutable {
            Ref<A> found;
            for (; at && !found; at = at->Parent()) found = at->Get<A>();
            return Option<>::A(found);
        };
    });
}

} // namespace TransformExts

inline namespace ComponentExts {

template <class Result>
Option<Ref<Result>> TryGetComponentOpt(const Component& c) {
    return Option<>::A(Ref<Result>(c.Get<Result>()));
}

} // namespace ComponentExts

} // namespace library
