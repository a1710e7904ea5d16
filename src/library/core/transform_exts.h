#pragma once

#include "engine/objects/scene_object.h"
#include "library/core/runners.h"

#include <string>
#include <string_view>

// Helpers for the place, the look and the family of scene objects. 2D ones leave the depth as it is.
namespace library {

inline namespace TransformExts {

// Setters that return something return what they were given.
Vector3 SetLocalPosition(SceneObject& t, Vector3 lp);
Vector3 SetLocalPosition2D(SceneObject& t, Vector3 lp);
Vector3 SetWorldPosition(SceneObject& t, Vector3 wp);
Vector3 SetWorldPosition2D(SceneObject& t, Vector3 wp);
// Of the place in the world.
void SetX(SceneObject& t, float x);
void SetY(SceneObject& t, float y);
void SetZ(SceneObject& t, float z);
Vector3 InverseTransformPointNoRotationOrScale(const SceneObject& t, Vector3 worldPoint);

void SetLocalScale(SceneObject& t, Vector3 s);
// A parent's axis of scale 0 counts as 1.
void SetLossyScale(SceneObject& t, Vector3 target);
// -1 in x when the object is mirrored there, else 1.
Vector3 GetScaleForXFlipping(const SceneObject& t);

void SetLocalEulerAngles(SceneObject& t, Vector3 e);
void SetLocalEulerAnglesZ(SceneObject& t, float z); // x and y become 0
Quaternion SetLocalRotation(SceneObject& t, Quaternion q);
void SetLocalRotationToIdentity(SceneObject& t);
void SetWorldRotationToIdentity(SceneObject& t);
void SetWorldRotation(SceneObject& t, Quaternion q);
void SetWorldRotation(SceneObject& t, Vector3 e);
// About its own axes.
void RotateAdvanced(SceneObject& t, float x, float y, float z);
// About a line in the world.
void RotateAroundAdvanced(SceneObject& t, Vector3 point, Vector3 axis, float angle);

void SetParentAdvanced(SceneObject& t, SceneObject* parent, bool keepLocalScale = false, bool keepLocalRotation = false,
                       bool worldPositionStays = true);
// An object counts as its own parent.
bool IsParentOf(const SceneObject& child, const SceneObject* parent);
int SetLayer(SceneObject& t, int layer);
void SetLayerRecursively(SceneObject& t, int layer);

// The names of its nearest ancestors and its own: "Root/Arm/Hand".
std::string DebugPath(const SceneObject& t, int entryLimit = 999);
std::string DebugPathAndBoldLast(const SceneObject& t, int entryLimit = 999);

} // namespace TransformExts

namespace Misc {

void TransformIdentity(SceneObject& t);
// As `SetLossyScale`, for parents that are turned as well.
void SetGlobalScale(SceneObject& t, Vector3 globalScale);

// Its direct children now; empty for an absent object.
Refs<SceneObject> GetChildTransforms(const Ref<const SceneObject>& t);
std::string GetPath(const SceneObject& t);
// The nearest below it, level by level, itself first. Null when there is none.
SceneObject* FindDeepChild(SceneObject& aParent, std::string_view aName);
// The first below it, each object before its children, itself first. Null when there is none, or no name.
SceneObject* FindByName(const Ref<SceneObject>& dest, std::string_view name, Inactive inactive = Inactive::Skip);

// A local place, to be given back later or to another object.
struct TransformCopy {
    Vector3 m_Position;
    Quaternion m_Rotation;
    Vector3 m_Scale;

    void TakeCopy(const SceneObject& t);
    void GiveCopy(SceneObject& t) const;
};

} // namespace Misc

inline namespace ComponentExts {

// At the end of the frame. Nothing for what is absent or destroyed.
void DestroySafe(const Ref<Object>& obj);
void DestroySafeSceneObject(const Ref<Component>& c);

} // namespace ComponentExts

} // namespace library
