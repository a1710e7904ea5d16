#include "game/abilities/holders/any_snapper_holder.h"

#include "engine/basics/time.h"
#include "engine/maths/random.h"
#include "engine/objects/component_class.h"
#include "game/world/objects/object_bottom.h"
#include "game/world/selection/character_base.h"
#include "game/world/snap/snapper.h"

#include <algorithm>
#include <cmath>

namespace game {

namespace {

constexpr std::string_view ClothesTags[] = {"Clothes", "Armor", "HorseClothes"};
constexpr float LatestPhaseSeconds = 3;
constexpr float SecondsBetweenSpots = 2.5f; // so that neighbours don't bob in step

} // namespace

FIELDS(SnapperHolderAnySnapper, SnapperHolder, m_AcceptableWidth)
FIELDS(WaterSnapperHolder, SnapperHolderAnySnapper, m_Distance, m_Speed)

bool SnapperHolderAnySnapper::CanSnapOnlyObjectTest(Snapper& snapper) const {
    auto* bottom = snapper.Get<ObjectBottom>();
    return bottom && bottom->GetWidth() <= m_AcceptableWidth && !snapper.Get<CharacterBase>() &&
           std::ranges::count(ClothesTags, snapper.Host().m_Tag) == 0;
}

void WaterSnapperHolder::FirstFrameStep() {
    m_Time = Random::Game().Between(0.0f, LatestPhaseSeconds);
    for (Ref<SceneObject> spot : m_SnapTransforms) m_Positions.push_back(spot->LocalPosition());
}

void WaterSnapperHolder::FrameStep() {
    if (!m_Snapped) return;
    m_Time += Time::Delta();
    for (size_t i = 0; i < m_Positions.size(); i++) {
        float height = m_Distance * std::sin(m_Speed * (static_cast<float>(i) * SecondsBetweenSpots + m_Time));
        m_SnapTransforms[i]->SetLocalPosition(m_Positions[i] + Vector3(0, height));
    }
}

void WaterSnapperHolder::SnapSilent(Snapper& snapper) {
    SnapperHolderAnySnapper::SnapSilent(snapper);
    m_Snapped = true;
}

void WaterSnapperHolder::Release(Snapper& snapper) {
    SnapperHolderAnySnapper::Release(snapper);
    m_Snapped = GetAnySnappedSnapper() != nullptr;
}

COMPONENTS(SnapperHolderAnySnapper, WaterSnapperHolder)

} // namespace game
