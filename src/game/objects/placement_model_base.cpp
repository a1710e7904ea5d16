#include "game/objects/placement_model_base.h"

#include "engine/objects/world.h"
#include "game/objects/behaviour_model_base.h"
#include "game/objects/placement_update.h"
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
    auto step = [self = weak_from_this()](void (PlacementModelBase::*method)()) -> Action<> {
        return [self, method] {
            if (auto model = self.lock()) ((*model).*method)();
        };
    };
    GetTransform().Add<PlacementUpdate>().Set(step(&PlacementModelBase::PhysicsStep), step(&PlacementModelBase::FrameStep),
                                              step(&PlacementModelBase::LateFrameStep));
}

void StandardDynamicPlacementModel::Destruct() {
    PlacementModelBase::Destruct();
    Run<TweenAdaptive>([](TweenAdaptive& tween) { tween.Stop(); });
}

Action<> StandardDynamicPlacementModel::WhenTweensFinish() {
    return [self = weak_from_this()] {
        auto model = std::static_pointer_cast<StandardDynamicPlacementModel>(self.lock());
        if (model && !model->IsDestructed()) model->AllTweensFinished();
    };
}

} // namespace game
