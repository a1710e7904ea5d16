#pragma once

#include "game/world/depth/position_hub.h"
#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"

namespace game {

// An object has two positions: its game position, whose z is the depth of the surface it stands on, and its render
// position, which may be slightly nearer so that overlapping objects sort correctly. Saves store the game position.
class PositionBase : public InteractableObject, public IPreSave, public IPostSave, public IDispose {
public:
    void PreSave() override;
    void PostSave() override;
    void Dispose() override { UnregisterFromOrdering(); }
    void DestroyStep() override;
    // Joins the depth ordering of the `PositionHub` above it, if there is one.
    virtual void RegisterToOrdering();
    virtual void UnregisterFromOrdering();
    virtual void SetRenderPosition(Vector3 p);

    Vector3 GetGamePosition() const;
    void SetGamePosition(Vector3 p);
    Vector3 GetRenderPosition() const { return m_RenderPosition; }
    PositionHub* GetHub() const { return m_PositionHub.Get(); }
    // Returns a number that grows with each registration. Of two objects at one depth, the later one is in front.
    uint32_t GetTurn() const { return m_Turn; }
    // Returns the depth range that the object occupies.
    float GetDistance() const;
    // Returns whether the range is filled, by limbs or by what the object contains. Others can do with less.
    bool NeedsDistance() const { return m_Distance > UsualDistance; }
    void SetDistance(float d);
    void Fields(FieldList&) override;

private:
    void MarkDirty();
    void Remember(Vector3 gamePosition);
    static constexpr float UsualDistance = 0.2f;
    float m_Distance = UsualDistance;
    Ref<PositionHub> m_PositionHub; // while registered
    Vector3 m_Position, m_RenderPosition;
    Ref<SceneObject> m_Base; // the parent when the game position was set
    Vector3 m_PositionOnBase;
    uint32_t m_Turn = 0;
};

// The position of a movable object, driven by its placement models.
class DynamicPosition final : public PositionBase {};

// The position of a fixed part.
class StaticPosition final : public PositionBase {
public:
    void FirstFrameStep() override { MakeReady(); }
    void MakeReady();
    // Call after the parent has moved.
    void RefreshByLocalPosition();
    // Authoring aids: set the depth of the transform, or of the game position, to that of the ground at the object's x
    // and y. They do nothing if there is no ground.
    void FindPositionByGravity();
    void UsePosition();
    void Operations(OperationList&) override;

private:
    Vector3 m_LocalPosition;
    bool m_Ready = false;
};

} // namespace game
