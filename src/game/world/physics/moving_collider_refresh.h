#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"

#include <optional>

namespace game {

class BehaviourModelBase;
class PositionHub;
class StaticPosition;

// Keeps the game positions of everything on a moving part in step with it. It refreshes whenever its host is drawn, so
// the host needs a renderer.
class MovingColliderRefresh final : public InteractableObject, public IPostLoad, public IPreSave {
public:
    void BeforeDrawnStep(Camera&) override { Refresh(); }
    void PhysicsStep() override;
    void PostLoad() override;
    void PreSave() override { Refresh(); }
    void Refresh();
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_Transform; // the moving part
    Ref<PositionHub> m_Hub;       // optional: with it, the objects are searched only when one has come or gone
    float m_Time = 0;             // seconds left of refreshing even while not drawn
    std::optional<Refs<StaticPosition>> m_StaticPOsitionsInside; // collected once
    std::optional<int32_t> m_LastHubHash;
    Refs<BehaviourModelBase> m_BehaviourModels;
};

} // namespace game
