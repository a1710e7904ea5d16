/*
 * Finds components of a wanted type on an object, below it or above it. The collecting functions
 * append matches to a Snapshot, dead ones included, which Visit filters later; FindFirst stops at
 * the first live match instead. Both test types through As, which remembers per concrete class how
 * the cast turned out.
 */
#include "engine/objects/search.h"

#include "engine/basics/errors.h"
#include "engine/objects/world.h"

namespace engine {

namespace {

void* As(Component* component, const Casts& casts) {
    int16_t& known = casts.table[component->GetClass().id];
    if (known == 0) {
        void* typed = casts.cast(component);
        std::ptrdiff_t offset = typed ? static_cast<char*>(typed) - reinterpret_cast<char*>(component) : 0;
        // Storing offset | 2 keeps offset 0 apart from "not known yet": offset 16 is stored as 18,
        // and 18 & ~3 gives 16 back. The low two bits are lost, so offsets must be multiples of 4
        // and fit into 16 bits.
        if (offset != static_cast<int16_t>(offset))
            throw InvalidOperationError(component->GetClass().name + " is too large: declare the interface first");
        known = static_cast<int16_t>(typed ? offset | 2 : 1);
    }
    return known == 1 ? nullptr : reinterpret_cast<char*>(component) + (known & ~3);
}

void CollectOn(const SceneObject& object, const Casts& casts, Snapshot& found) {
    for (Component* component : object.Components())
        if (void* typed = As(component, casts)) found.Add({component, typed});
}

void CollectBelow(const SceneObject& object, bool inactiveToo, const Casts& casts, Snapshot& found) {
    // Active() already accounts for the ancestors, so nothing below an inactive object can be
    // active and the subtree is skipped.
    if (!inactiveToo && !object.Active()) return;
    CollectOn(object, casts, found);
    for (const SceneObject* child : object.Children()) CollectBelow(*child, inactiveToo, casts, found);
}

bool Carries(const SceneObject& object, const Casts& casts) {
    for (Component* component : object.Components())
        if (As(component, casts)) return true;
    return false;
}

void CollectOwnedBelow(const SceneObject& object, bool inactiveToo, const Casts& casts, const Casts& owner,
                       Snapshot& found) {
    for (const SceneObject* child : object.Children()) {
        // Ends the descent too: what lies below a nested owner is left to a search that starts
        // there.
        if ((!inactiveToo && !child->Active()) || Carries(*child, owner)) continue;
        CollectOn(*child, casts, found);
        CollectOwnedBelow(*child, inactiveToo, casts, owner, found);
    }
}

} // namespace

// Defined here because search.h has just a forward declaration of Component.
bool IsAlive(const Component* component) { return component->Alive(); }

void Collect(const SceneObject& start, In in, const Casts& casts, Snapshot& found) {
    switch (in) {
    case In::Object: return CollectOn(start, casts, found);
    case In::Below: return CollectBelow(start, true, casts, found);
    case In::ActiveBelow: return CollectBelow(start, false, casts, found);
    case In::Above:
    case In::ActiveAbove:
        for (const SceneObject* at = &start; at; at = at->Parent())
            if (in == In::Above || at->Active()) CollectOn(*at, casts, found);
    }
}

void CollectOwned(const SceneObject& start, bool inactiveToo, const Casts& casts, const Casts& owner, Snapshot& found) {
    if (!inactiveToo && !start.Active()) return;
    // The start is collected even if it carries an `owner` component itself.
    CollectOn(start, casts, found);
    CollectOwnedBelow(start, inactiveToo, casts, owner, found);
}

void CollectAll(bool inactiveToo, const Casts& casts, Snapshot& found) {
    for (const Scene* scene : World::Scenes())
        for (const SceneObject* root : scene->Roots())
            Collect(*root, inactiveToo ? In::Below : In::ActiveBelow, casts, found);
}

void* FindFirst(const SceneObject& start, In in, const Casts& casts) {
    if (in == In::ActiveBelow && !start.Active()) return nullptr;
    // The typed pointer is returned directly, without the check that Visit makes, so dead
    // components are skipped here.
    if (in != In::ActiveAbove || start.Active())
        for (Component* component : start.Components())
            if (component->Alive())
                if (void* typed = As(component, casts)) return typed;
    if (in == In::Object) return nullptr;
    if (in == In::Above || in == In::ActiveAbove)
        return start.Parent() ? FindFirst(*start.Parent(), in, casts) : nullptr;
    for (const SceneObject* child : start.Children())
        if (void* typed = FindFirst(*child, in, casts)) return typed;
    return nullptr;
}

} // namespace engine
