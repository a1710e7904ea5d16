#include "game/abilities/washing/body_effect.h"

#include "game/abilities/washing/bubbles.h"
#include "game/abilities/washing/soap_and_sponge.h"

#include <limits>

namespace game {

namespace {

void SetMember(Refs<WashingObject>& set, WashingObject& washer, bool isMember) {
    if (!isMember)
        set.Remove(&washer);
    else if (!set.Contains(&washer))
        set.push_back(&washer);
}

Bubbles* NearestBubble(const Refs<WashingObject>& washers, const Refs<Bubbles>& bubbles, bool shown) {
    Bubbles* nearest = nullptr;
    float nearestDistance = std::numeric_limits<float>::max();
    for (Ref<WashingObject> washer : washers) {
        if (!washer) continue;
        Vector2 center = washer->GetCenterPosition().XY();
        float reach = std::min(nearestDistance, washer->GetRadius());
        Ref<Bubbles> found;
        for (Ref<Bubbles> bubble : bubbles) {
            if (!bubble || bubble->IsOn() != shown) continue;
            float distance = Distance(center, bubble->Host().Position().XY());
            if (distance >= reach) continue;
            found = bubble;
            reach = distance;
        }
        // Checked last: somebody with no bubble in reach must not use up the turn that the next person needs.
        if (!found || !washer->UpdateAddTest()) continue;
        nearest = found.Get();
        nearestDistance = reach;
    }
    return nearest;
}

} // namespace

void BodyEffect::Adder(bool add, SoapingObject& soap) { SetMember(m_Adders, soap, add); }
void BodyEffect::Remover(bool add, SpongingObject& sponge) { SetMember(m_Removers, sponge, add); }

void BodyEffect::Reset() {
    m_Adders.clear();
    m_Removers.clear();
}

size_t BodyEffect::GetActivitiesCount() {
    m_Adders.RemoveDead();
    m_Removers.RemoveDead();
    return m_Adders.size() + m_Removers.size();
}

Bubbles* BodyEffect::GetMinDistanceAdderEntity(const Refs<Bubbles>& entities) const {
    return NearestBubble(m_Adders, entities, false);
}

Bubbles* BodyEffect::GetMinDistanceRemoverEntity(const Refs<Bubbles>& entities) const {
    return NearestBubble(m_Removers, entities, true);
}

} // namespace game
