#include "game/world/objects/placement_model_base.h"

#include "engine/objects/world.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/placement_update.h"
#include "library/core/motion/tween_adaptive.h"

namespace game {

SceneObject& PlacementModelBase::GetTransform() const { return m_Parent->Host(); }

Ref<const Component> PlacementModelBase::Owner() const { return m_Parent; }

void PlacementModelBase::SetProcessing(bool on) {
    Run<PlacementUpdate>([](PlacementUpdate& update) {
        update.Set(nullptr, nullptr, nullptr);
        World::Destroy(&update);
    });
    if (!on) return;
    GetTransform().Add<PlacementUpdate>().Set(WhileCurrent(&PlacementModelBase::PhysicsStep),
                                              WhileCurrent(&PlacementModelBase::FrameStep),
                                              WhileCurrent(&PlacementModelBase::LateFrameStep));
}

void PlacementModelBase::NotifyDown(Vector2 worldPos, int index) const {
    Run<InteractableObject>([&](InteractableObject& one) { one.ActionDown(worldPos, index); });
}

void PlacementModelBase::NotifyStay(Vector2 worldPos) const {
    Run<InteractableObject>([&](InteractableObject& one) { one.ActionStay(worldPos); });
}

void PlacementModelBase::NotifyUp(Vector2 worldPos) const {
    Run<InteractableObject>([&](InteractableObject& one) { one.ActionUp(worldPos); });
}

void PlacementModelBase::NotifyCancel(Vector2 worldPos) const {
    Run<InteractableObject>([&](InteractableObject& one) { one.ActionCancel(worldPos); });
}

bool PlacementModelBase::KeepsFinger() const {
    bool keeps = false;
    Run<InteractableObject>([&](InteractableObject& one) { keeps |= one.KeepsFinger(); });
    return keeps;
}

void StandardDynamicPlacementModel::Destruct() {
    PlacementModelBase::Destruct();
    Run<TweenAdaptive>([](TweenAdaptive& tween) { tween.Stop(); });
}

} // namespace game
