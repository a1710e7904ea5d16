#pragma once

#include "engine/ground/ground.h"
#include "game/world/physics/physics_shapes.h"

#include <optional>

namespace game {

// Required on each collider that objects can land on.
class GravityParentRedirect final : public AdvancedSceneBehaviour {
public:
    SceneObject* GetRedirectTransform() const { return m_RedirectTransform.Get(); }
    bool MustWidthFit() const { return m_WidthFit; }
    bool MustCheckFullWidth() const { return m_CheckFullWidth; }
    // Authoring: reverses the order of the points of the object's `PolygonCollider`.
    void Invert();
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Ref<SceneObject> m_RedirectTransform; // the parent for objects that land here
    bool m_WidthFit = false;              // keeps an object's whole width on the free span
    bool m_CheckFullWidth = false;        // centres an object as soon as its width, not half of it, is too large
};

// Redirects objects that fall on this collider to another collider.
class GravityPassToRedirect final : public AdvancedSceneBehaviour {
public:
    Vector2 GetPassPosition(Vector2 point) const;
    GroundCollider* GetCollider() const { return m_RedirectToCollider.Get(); }
    void Fields(FieldList&) override;

private:
    Ref<GroundCollider> m_RedirectToCollider;
};

struct OffshoreLanding {
    Vector2 point;
    GroundCollider* collider;
};

// Marks an area beside the ground: objects released there land on the nearest ground instead.
class GravityOffshore : public AdvancedSceneBehaviour {
public:
    // `fixed` is the object's position clamped to the floor; `notFixed` is its real position.
    virtual std::optional<OffshoreLanding> GetOffshorePosition(Vector2 fixed, Vector2 notFixed) const;
    virtual std::optional<OffshoreLanding> GetOffshorePosition_Internal(Vector2 point) const;
    bool CanPassInertedObjects() const { return m_PassInertedObjects; }
    void Fields(FieldList&) override;

private:
    bool m_Left = true, m_Right = true, m_Up = true;
    bool m_PassInertedObjects = false;
};

// Scatters objects released there along a capsule.
class GravityOffshoreToRandomLine final : public GravityOffshore {
public:
    std::optional<OffshoreLanding> GetOffshorePosition(Vector2 fixed, Vector2 notFixed) const override;
    void Fields(FieldList&) override;

private:
    Ref<GroundCollider> m_DestinationCollider;
    Ref<PhysicsCapsule> m_Capsule;
};

} // namespace game
