#pragma once

#include "game/characters/mounts/markers.h"
#include "game/world/objects/object_base.h"

#include <optional>

namespace game {

// A local placement that puts an item's markers on a character's.
struct ControllPointResult {
    Vector3 Position;
    Quaternion Rotation;
    Vector3 Scale{1, 1, 1};

    void Pass(SceneObject& t) const;
};

// A left and a right marker, in one object's local space.
struct MarkerPair {
    Vector3 left, right;

    Vector3 Middle() const { return (left + right) / 2; }
};

// Finds markers and fits items by them. Nothing is moved to measure it.
struct ControllPointHelper {
    // Returns the last marker of that type in the object scope of `t`, or null. "Active" counts from `t` down, so that
    // a character on a hidden floor is fitted like any other.
    template <class Marker, class... Type>
    static SceneObject* FindInObjectScope(const SceneObject& t, Type... type) {
        SceneObject* last = nullptr;
        for (Marker* marker : Misc::FindComponentsWithTreeException<Marker, ObjectBase>(t))
            if (((marker->Type == type) && ...) && IsActiveBelow(marker->Host(), t)) last = &marker->Host();
        return last;
    }
    // Returns the Left and Right markers below `t` in the local space of `space`, or none if either is missing.
    template <class Marker>
    static std::optional<MarkerPair> FindPair(const SceneObject& t, const SceneObject& space) {
        using Side = decltype(Marker::Type);
        SceneObject* left = FindInObjectScope<Marker>(t, Side::Left);
        SceneObject* right = FindInObjectScope<Marker>(t, Side::Right);
        if (!left || !right) return std::nullopt;
        return MarkerPair{space.LocalPoint(left->Position()), space.LocalPoint(right->Position())};
    }

    // Both return the hat's placement in the head's space, or none if a marker is missing.
    static std::optional<ControllPointResult> SinglePoint(const SceneObject& hat, HatMarkerType type,
                                                          const SceneObject& head);
    static std::optional<ControllPointResult> DoublePoint(const SceneObject& hat, const SceneObject& head);

    // Returns how much wider `wearer` is than `item`, or none if either has no width.
    static std::optional<float> ScaleBetween(const MarkerPair& item, const MarkerPair& wearer);
    // Returns the placement, at this scale, that makes both pairs parallel and joins their middles.
    static ControllPointResult Align(const MarkerPair& item, const MarkerPair& wearer, float scale);
    // Returns whether `object` and its ancestors below `top` are all switched on.
    static bool IsActiveBelow(const SceneObject& object, const SceneObject& top);
};

} // namespace game
