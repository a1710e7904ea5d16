/*
 * Works out how an object fits into the selection bar and builds the capsules by which it is
 * picked there. Sizes are measured from the renderers' bounds at a given rotation and stored
 * unscaled; the getters apply the bar's scale when asked. CreateSelectionBody relies on those
 * getters, so the measures must be in place before it is called.
 */
#include "game/world/selection/object_to_gui.h"

#include "engine/data/resources.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/operations.h"
#include "engine/objects/world.h"
#include "engine/records/fields.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/objects/object_flip.h"
#include "game/world/physics/selection_bodies.h"
#include "library/core/renderer_bounds.h"

#include <cmath>

namespace game {

namespace {

constexpr float BarScale = 0.85f;
constexpr float BarHeight = 2.4f; // units that an object may take up
constexpr char BodiesName[] = "PhysicsSelectionBodiesParent";
constexpr float SlotSpacing = 0.5f;      // units
constexpr float CapsuleSpacing = 0.4f;   // units
constexpr float CapsuleShortBy = 0.1f;   // units below the height asked for
constexpr float ClearlyWideShare = 0.9f; // an object is turned if this share of its width exceeds its height

} // namespace

void ObjectToGUIBase::CreateSelectionBody(Vector3 rot, float height) {
    Vector3 centre = GetSelectionCenter();
    // The slot's width includes the gap between neighbours, which the capsules shouldn't cover.
    float width = GetSelectionWidth() - SlotSpacing;
    // The count is rounded up until the capsules cover the width: 1 / 0.4 = 2.5 rounds to 2, which
    // covers only 0.8, so it becomes 3.
    float count = std::nearbyint(width / CapsuleSpacing);
    if (count * CapsuleSpacing < width) count++;

    SceneObject& bodies = World::Create(BodiesName, &Host());
    SceneObject& row = World::Create("OffsetParent", &bodies);
    Ref<SceneObject> capsuleTemplate = Resources::LoadTemplate("Templates/PhysicsSelectionBodyTemplate");
    for (int i = 0; i < static_cast<int>(count); i++) {
        SceneObject& capsule = World::Copy(*capsuleTemplate, &row);
        capsule.SetLocalPosition({static_cast<float>(i) * CapsuleSpacing, 0, 0});
        capsule.SetLocalRotation({});
        if (SceneObject* top = capsule.Find("b"))
            top->SetLocalPosition({top->LocalPosition().x, height - CapsuleShortBy, 0});
        capsule.ForEach<PhysicsSelectionBody>(In::Object, [this](PhysicsBody& body) { body.SetRoot(Host()); });
    }
    // Half the row's length centres it: three capsules shift by -0.6. The centre is the offset
    // from the slot to the object's origin, so subtracting it leads back to the slot.
    row.SetLocalPosition({-count * CapsuleSpacing / 2 - centre.x, -centre.y, 0});
    bodies.SetLocalAngles({rot.x, rot.y, -rot.z}); // the row stays level under a turned object
    Vector3 scale = GetSelectionScale(false);
    bodies.SetLocalScale({1 / scale.x, 1 / scale.y, 1}); // and keeps its size under a scaled one
}

SceneObject* ObjectToGUIBase::GetSelectionBodies() const { return Host().Find(BodiesName); }

FIELDS(ObjectToGuiWithVars, ObjectToGUIBase, m_SelectionWidth, m_SelectionHeight, m_SelectionScale, m_SelectionBottom,
       m_SelectionRotation)
OPERATIONS(ObjectToGuiWithVars, ObjectToGUIBase, AutoFindObjectBounds, AutoFindObjectBoundsNoRot)

void ObjectToGuiWithVars::CreationStep() {
    // Measures stored in the template take precedence.
    if (m_SelectionWidth > 0) return;
    Vector3 scale = Host().LocalScale();
    Quaternion rotation = Host().LocalRotation();
    // Measured at scale one, because the stored size is unscaled. Measuring also turns the object,
    // so both scale and rotation are put back.
    Host().SetLocalScale(Vector3::One());
    MeasureAt(m_SelectionRotation);
    Host().SetLocalScale(scale);
    Host().SetLocalRotation(rotation);
    // A height of 6 shows as 5.1 in the bar, so the scale is multiplied by 2.4 / 5.1 and the
    // object ends up exactly 2.4 high.
    if (GetSelectionHeight() > BarHeight) m_SelectionScale = m_SelectionScale * (BarHeight / GetSelectionHeight());
}

float ObjectToGuiWithVars::GetSelectionWidth() const {
    return m_SelectionWidth * GetSelectionScale(false).x + SlotSpacing;
}

Vector3 ObjectToGuiWithVars::GetSelectionCenter() const {
    // Puts the lower edge of the pictures on the slot's line. If they are 2 high and centred 0.3
    // right of and 1 above the origin, the offset is (-0.3, 0) before scaling.
    Vector3 offset = Vector3(0, m_SelectionHeight / 2, 0) - m_SelectionBottom, scale = GetSelectionScale(false);
    Vector3 centre{offset.x * scale.x, offset.y * scale.y, offset.z * scale.z};
    RunChilds<ObjectFlip>([&centre](ObjectFlip& flip) {
        // A mirrored object has its pictures on the other side of its origin.
        if (flip.IsFliped()) centre.x = -centre.x;
    });
    return centre;
}

Vector3 ObjectToGuiWithVars::GetSelectionScale(bool drag) const {
    float zoom = drag && CameraControll::Instance ? CameraControll::Instance->GetOrthoFinalScale() : 1;
    return m_SelectionScale * (BarScale / zoom);
}

Bounds ObjectToGuiWithVars::GetGraphicsBounds() const {
    // Without active renderers the bounds are empty, and so the measured size is zero.
    return CombinedBounds(Host().All<Renderer>(In::ActiveBelow)).GetOrElse(Bounds());
}

void ObjectToGuiWithVars::AutoFindObjectBounds() {
    MeasureAt(m_SelectionRotation);
    // At 2 wide and 1 high, 1.8 exceeds 1 and the object is turned; at 1.1 wide, 0.99 doesn't, so
    // nearly square objects stay as they are.
    if (ClearlyWideShare * m_SelectionWidth <= m_SelectionHeight) return;
    m_SelectionRotation = 90;
    std::swap(m_SelectionWidth, m_SelectionHeight);
    Host().SetLocalAngles(GetSelectionRotation());
}

void ObjectToGuiWithVars::AutoFindObjectBoundsNoRot() { MeasureAt(0); }

void ObjectToGuiWithVars::MeasureAt(float rotation) {
    m_SelectionRotation = rotation;
    // The object must be turned before its bounds are read, since they are aligned to the world's
    // axes.
    Host().SetLocalAngles(GetSelectionRotation());
    Bounds bounds = GetGraphicsBounds();
    Vector3 offset = bounds.center - Host().Position();
    m_SelectionBottom = {offset.x, offset.y, 0};
    m_SelectionWidth = bounds.Size().x;
    m_SelectionHeight = bounds.Size().y;
}

COMPONENTS(ObjectToGUIBase, ObjectToGuiWithVars)

} // namespace game
