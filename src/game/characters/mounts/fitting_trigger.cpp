#include "game/characters/mounts/fitting_trigger.h"

#include "game/characters/mounts/control_points.h"

#include <cmath>

namespace game {

FIELDS(MountMinMaxScale, Mount, m_MinScale, m_MaxScale)

void CharacterFittingTrigger::UnMount(game::Mount& mount, bool) {
    CharacterTrigger::UnMount(mount, false);
    ResetTransform();
}

void CharacterFittingTrigger::ResetTransform() {
    if (!m_InitialPosition) m_InitialPosition = Host().LocalPosition();
    ControllPointResult{*m_InitialPosition}.Pass(Host());
}

float CharacterFittingTrigger::LimitScale(const game::Mount& mount, float scale) const {
    auto* limits = dynamic_cast<const MountMinMaxScale*>(&mount);
    if (!limits) return scale;
    float world = std::abs(scale * (Host().Parent() ? Host().Parent()->Scale().x : 1));
    if (world < limits->GetMinScale()) return limits->GetMinScale();
    if (world > limits->GetMaxScale()) return limits->GetMaxScale();
    return scale;
}

void CharacterFittingTrigger::FitPair(const game::Mount& mount, const MarkerPair& item, const MarkerPair& wearer) {
    std::optional<float> scale = ControllPointHelper::ScaleBetween(item, wearer);
    if (!scale) return;
    ControllPointResult fit = ControllPointHelper::Align(item, wearer, LimitScale(mount, *scale));
    Shift(fit.Position.XY());
    Host().SetLocalRotation(fit.Rotation);
    Host().SetLocalScale(fit.Scale);
}

void CharacterFittingTrigger::Shift(Vector2 by) {
    Host().SetLocalPosition(Host().LocalPosition() + Vector3(by.x, by.y, 0));
}

COMPONENTS(MountMinMaxScale)

} // namespace game
