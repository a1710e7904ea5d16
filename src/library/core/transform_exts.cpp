/*
 * Reads and changes the transforms, parents and layers of scene objects, and searches their
 * hierarchy. Most setters pass straight through to the object; the others first combine the new
 * value with the current transform or the parent's. The functions keep no state between calls, and
 * only TransformCopy stores values, which TakeCopy fills and GiveCopy writes back.
 */
#include "library/core/transform_exts.h"

#include "engine/objects/world.h"
#include "library/core/geometry/vectors.h"

namespace library {

inline namespace TransformExts {

Vector3 SetLocalPosition(SceneObject& t, Vector3 lp) {
    t.SetLocalPosition(lp);
    return lp;
}
// The object keeps its own z, but the returned vector still has the z of `lp`.
Vector3 SetLocalPosition2D(SceneObject& t, Vector3 lp) {
    t.SetLocalPosition(WithZ(lp, t.LocalPosition().z));
    return lp;
}
Vector3 SetWorldPosition(SceneObject& t, Vector3 wp) {
    t.SetPosition(wp);
    return wp;
}
// As in SetLocalPosition2D, the returned z is that of `wp`, not the object's.
Vector3 SetWorldPosition2D(SceneObject& t, Vector3 wp) {
    t.SetPosition(WithZ(wp, t.Position().z));
    return wp;
}
void SetX(SceneObject& t, float x) { t.SetPosition(WithX(t.Position(), x)); }
void SetY(SceneObject& t, float y) { t.SetPosition(WithY(t.Position(), y)); }
void SetZ(SceneObject& t, float z) { t.SetPosition(WithZ(t.Position(), z)); }
// Gives the offset along the world axes, so it differs from a full inverse transform once the
// object is turned or scaled.
Vector3 InverseTransformPointNoRotationOrScale(const SceneObject& t, Vector3 worldPoint) {
    return worldPoint - t.Position();
}

void SetLocalScale(SceneObject& t, Vector3 s) { t.SetLocalScale(s); }

// Divides `whole` by `outer` per axis, treating an `outer` of 0 as 1.
static Vector3 ScaleWithin(Vector3 outer, Vector3 whole) {
    // Under an outer scale of 2, a wanted 3 gives 1.5. The check for 0 avoids a division that
    // would give infinity or NaN.
    auto part = [](float outer, float whole) { return outer == 0 ? whole : whole / outer; };
    return {part(outer.x, whole.x), part(outer.y, whole.y), part(outer.z, whole.z)};
}

void SetLossyScale(SceneObject& t, Vector3 target) {
    // Without a parent the local scale is already the world scale.
    t.SetLocalScale(t.Parent() ? ScaleWithin(t.Parent()->Scale(), target) : target);
}

Vector3 GetScaleForXFlipping(const SceneObject& t) { return {t.LocalScale().x < 0 ? -1.0f : 1.0f, 1, 1}; }

void SetLocalEulerAngles(SceneObject& t, Vector3 e) { t.SetLocalAngles(e); }
void SetLocalEulerAnglesZ(SceneObject& t, float z) { t.SetLocalAngles({0, 0, z}); }
Quaternion SetLocalRotation(SceneObject& t, Quaternion q) {
    t.SetLocalRotation(q);
    return q;
}
void SetLocalRotationToIdentity(SceneObject& t) { t.SetLocalRotation({}); }
void SetWorldRotationToIdentity(SceneObject& t) { t.SetRotation({}); }
void SetWorldRotation(SceneObject& t, Quaternion q) { t.SetRotation(q); }
void SetWorldRotation(SceneObject& t, Vector3 e) { t.SetAngles(e); }
void RotateAdvanced(SceneObject& t, float x, float y, float z) {
    // The new turn is the right factor, so it applies before the existing rotation and follows the
    // object's own axes. Swapping the factors would turn about the parent's axes.
    t.SetLocalRotation(t.LocalRotation() * Quaternion::FromAngles({x, y, z}));
}
void RotateAroundAdvanced(SceneObject& t, Vector3 point, Vector3 axis, float angle) {
    Quaternion turn = Quaternion::AboutAxis(axis, angle), rotation = t.Rotation();
    // Turns the offset from `point`, then adds `point` back: half a turn about y through the
    // origin takes (1, 0, 0) to (-1, 0, 0).
    t.SetPosition(point + turn * (t.Position() - point));
    // Here the turn is the left factor, because the axis is in world space.
    t.SetRotation(turn * rotation);
}

void SetParentAdvanced(SceneObject& t, SceneObject* parent, bool keepLocalScale, bool keepLocalRotation,
                       bool worldPositionStays) {
    // Both values must be read before the parent changes, as keeping the world transform can
    // rewrite them. Writing them back afterwards overrides what SetParent chose, so the object may
    // then look different in the world.
    Vector3 scale = t.LocalScale();
    Quaternion rotation = t.LocalRotation();
    t.SetParent(parent, worldPositionStays ? Keep::World : Keep::Local);
    if (keepLocalRotation) t.SetLocalRotation(rotation);
    if (keepLocalScale) t.SetLocalScale(scale);
}

// A null parent gives false.
bool IsParentOf(const SceneObject& child, const SceneObject* parent) { return parent && child.IsBelow(*parent); }

int SetLayer(SceneObject& t, int layer) { return t.m_Layer = layer; }

void SetLayerRecursively(SceneObject& t, int layer) {
    t.m_Layer = layer;
    for (SceneObject* child : t.Children()) SetLayerRecursively(*child, layer);
}

// The limit counts ancestors and not the object itself: for "Root/Arm/Hand", 1 gives "Arm/Hand",
// and 0 or less gives "Hand".
std::string DebugPath(const SceneObject& t, int entryLimit) {
    return t.Parent() && entryLimit > 0 ? DebugPath(*t.Parent(), entryLimit - 1) + "/" + t.Name() : t.Name();
}
std::string DebugPathAndBoldLast(const SceneObject& t, int entryLimit) { return DebugPath(t, entryLimit); }

} // namespace TransformExts

namespace Misc {

void TransformIdentity(SceneObject& t) {
    t.SetLocalPosition({});
    t.SetLocalRotation({});
    t.SetLocalScale(Vector3::One());
}

void SetGlobalScale(SceneObject& t, Vector3 globalScale) {
    // With a local scale of 1, Scale() shows only what the ancestors contribute, and the next line
    // divides by that. Without this reset the old local scale would distort the result.
    t.SetLocalScale(Vector3::One());
    t.SetLocalScale(ScaleWithin(t.Scale(), globalScale));
}

// The list is separate from the object's own, so a caller can move children to another parent
// while looping over it.
Refs<SceneObject> GetChildTransforms(const Ref<const SceneObject>& t) {
    Refs<SceneObject> children;
    if (t)
        for (SceneObject* child : t->Children()) children.push_back(child);
    return children;
}

std::string GetPath(const SceneObject& t) { return t.Path(); }

SceneObject* FindDeepChild(SceneObject& aParent, std::string_view aName) {
    std::vector<SceneObject*> level{&aParent}, below;
    // After the swap, `below` holds the level just searched, so it is cleared before collecting
    // the next one. Two vectors are needed because growing the one being looped over would
    // invalidate the loop.
    for (; !level.empty(); level.swap(below), below.clear())
        for (SceneObject* object : level) {
            if (object->Name() == aName) return object;
            below.insert(below.end(), object->Children().begin(), object->Children().end());
        }
    return nullptr;
}

SceneObject* FindByName(const Ref<SceneObject>& dest, std::string_view name, Inactive inactive) {
    // When skipping, an inactive object hides its whole subtree, even children that are active
    // themselves.
    if (!dest || name.empty() || (inactive == Inactive::Skip && !dest->Active())) return nullptr;
    if (dest->Name() == name) return dest.Get();
    for (SceneObject* child : dest->Children())
        if (SceneObject* found = FindByName(child, name, inactive)) return found;
    return nullptr;
}

void TransformCopy::TakeCopy(const SceneObject& t) {
    m_Position = t.LocalPosition();
    m_Rotation = t.LocalRotation();
    m_Scale = t.LocalScale();
}

// Call TakeCopy or fill the fields first. The values are local, so an object under a different
// parent can end up elsewhere in the world.
void TransformCopy::GiveCopy(SceneObject& t) const {
    t.SetLocalPosition(m_Position);
    t.SetLocalRotation(m_Rotation);
    t.SetLocalScale(m_Scale);
}

} // namespace Misc

void ComponentExts::DestroySafe(const Ref<Object>& obj) { World::Destroy(obj); }
void ComponentExts::DestroySafeSceneObject(const Ref<Component>& c) {
    // Destroys the object that holds the component, not just the component. The check is needed
    // because Host is called on it.
    if (c) World::Destroy(&c->Host());
}

} // namespace library
