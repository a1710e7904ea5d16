#pragma once

#include "engine/ground/ground.h"
#include "game/things/physics/physics_shapes.h"

#include <optional>

namespace game {

// On each collider that things can land on.
class GravityParentRedirect final : public AdvancedSceneBehaviour {
public:
    SceneObject* GetRedirectTransform() const { return m_RedirectTransform.Get(); }
    bool MustWidthFit() const { return m_WidthFit; }
    bool MustCheckFullWidth() const { return m_CheckFullWidth; }
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_RedirectTransform; // the parent of what lands here
    bool m_WidthFit = false;              // keeps the whole width of a thing on the free stretch
    bool m_CheckFullWidth = false;        // centres a thing already when its width, not half of it, is too much
};

// On a collider that hands what falls on it to another one.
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

// On an area beside the ground: what is let go there lands on the nearest ground instead.
class GravityOffshore : public AdvancedSceneBehaviour {
public:
    // `fixed` lies inside the floor; `notFixed` is where the thing truly was.
    virtual std::optional<OffshoreLanding> GetOffshorePosition(Vector2 fixed, Vector2 notFixed) const;
    virtual std::optional<OffshoreLanding> GetOffshorePosition_Internal(Vector2 point) const;
    bool CanPassInertedObjects() const { return m_PassInertedObjects; }
    void Fields(FieldList&) override;

private:
    bool m_Left = true, m_Right = true, m_Up = true;
    bool m_PassInertedObjects = false;
};

// Scatters what is let go there along a capsule.
class GravityOffshoreToRandomLine final : public GravityOffshore {
public:
    std::optional<OffshoreLanding> GetOffshorePosition(Vector2 fixed, Vector2 notFixed) const override;
    void Fields(FieldList&) override;

private:
    Ref<GroundCollider> m_DestinationCollider;
    Ref<PhysicsCapsule> m_Capsule;
};

} // namespace game
