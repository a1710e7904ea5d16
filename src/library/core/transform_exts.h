#pragma once

#include "engine/objects/scene_object.h"
#include "library/core/runners.h"

#include <string>
#include <string_view>

// Helpers for the transform, appearance and hierarchy of scene objects. The 2D helpers leave z unchanged.
namespace library {

inline namespace TransformExts {

// Setters that return a value return their argument.
Vector3 SetLocalPosition(SceneObject& t, Vector3 lp);
Vector3 SetLocalPosition2D(SceneObject& t, Vector3 lp);
Vector3 SetWorldPosition(SceneObject& t, Vector3 wp);
Vector3 SetWorldPosition2D(SceneObject& t, Vector3 wp);
// These set one coordinate of the world position.
void SetX(SceneObject& t, float x);
void SetY(SceneObject& t, float y);
void SetZ(SceneObject& t, float z);
Vector3 InverseTransformPointNoRotationOrScale(const SceneObject& t, Vector3 worldPoint);

void SetLocalScale(SceneObject& t, Vector3 s);
// Treats a parent's scale of 0 on an axis as 1.
void SetLossyScale(SceneObject& t, Vector3 target);
// Returns a scale whose x is -1 if the object is mirrored in x, else 1.
Vector3 GetScaleForXFlipping(const SceneObject& t);

void SetLocalEulerAngles(SceneObject& t, Vector3 e);
void SetLocalEulerAnglesZ(SceneObject& t, float z); // x and y become 0
Quaternion SetLocalRotation(SceneObject& t, Quaternion q);
void SetLocalRotationToIdentity(SceneObject& t);
void SetWorldRotationToIdentity(SceneObject& t);
void SetWorldRotation(SceneObject& t, Quaternion q);
void SetWorldRotation(SceneObject& t, Vector3 e);
// Rotates about the object's own axes.
void RotateAdvanced(SceneObject& t, float x, float y, float z);
// Rotates about an axis in world space.
void RotateAroundAdvanced(SceneObject& t, Vector3 point, Vector3 axis, float angle);

void SetParentAdvanced(SceneObject& t, SceneObject* parent, bool keepLocalScale = false, bool keepLocalRotation = false,
                       bool worldPositionStays = true);
// An object counts as its own parent.
bool IsParentOf(const SceneObject& child, const SceneObject* parent);
int SetLayer(SceneObject& t, int layer);
void SetLayerRecursively(SceneObject& t, int layer);

// Returns the names of the nearest ancestors and the object: "Root/Arm/Hand".
std::string DebugPath(const SceneObject& t, int entryLimit = 999);
std::string DebugPathAndBoldLast(const SceneObject& t, int entryLimit = 999);

} // namespace TransformExts

namespace Misc {

void TransformIdentity(SceneObject& t);
// Works like `SetLossyScale`, but also under rotated parents.
void SetGlobalScale(SceneObject& t, Vector3 globalScale);

// Returns a snapshot of the direct children; empty for a null object.
Refs<SceneObject> GetChildTransforms(const Ref<const SceneObject>& t);
std::string GetPath(const SceneObject& t);
// Searches breadth-first, starting with the object itself. Returns null if nothing is found.
SceneObject* FindDeepChild(SceneObject& aParent, std::string_view aName);
// Searches depth-first, each object before its children, starting with `dest`. Returns null if nothing is found or the
// name is empty.
SceneObject* FindByName(const Ref<SceneObject>& dest, std::string_view name, Inactive inactive = Inactive::Skip);

// A copy of a local transform, to restore later or apply to another object.
struct TransformCopy {
    Vector3 m_Position;
    Quaternion m_Rotation;
    Vector3 m_Scale;

    void TakeCopy(const SceneObject& t);
    void GiveCopy(SceneObject& t) const;
};

} // namespace Misc

inline namespace ComponentExts {

// Destroys the object at the end of the frame. Ignores a null or destroyed object.
void DestroySafe(const Ref<Object>& obj);
void DestroySafeSceneObject(const Ref<Component>& c);

} // namespace ComponentExts

} // namespace library
