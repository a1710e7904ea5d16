#include "game/world/depth/zet_arranger_manager.h"

#include "engine/objects/component_class.h"

#include <algorithm>
#include <limits>

namespace game {

static constexpr float LeastShare = 0.01f; // keeps the order even where not everything fits

PositionHub* ZetArrangerManager::Register(PositionBase& o) {
    PositionHub* hub = o.Get<PositionHub>(In::Above);
    if (!hub || !m_ObjectsHS.Add(o.HashCode())) return hub;
    hub->OnRegister(o);
    auto& hubs = m_Hubs[hub->GetKey()];
    if (!hubs.Contains(hub)) hubs.push_back(hub);
    m_SortedObjects[hub->GetKey()].push_back({&o, o.GetGamePosition(), m_Index++});
    return hub;
}

void ZetArrangerManager::Unregister(PositionBase& o, PositionHub& hub) {
    if (!Unregister(o)) return;
    auto list = m_SortedObjects.find(hub.GetKey());
    if (list == m_SortedObjects.end()) return;
    hub.OnUnregister(o);
    std::erase_if(list->second,
                  [&o](const ZetArrangerEntity& entity) { return !entity.m_Object || entity.m_Object == &o; });
}

void ZetArrangerManager::PreRender() {
    for (auto& [key, hubs] : m_Hubs) {
        hubs.RemoveDead();
        if (std::ranges::none_of(hubs, [](Ref<PositionHub> hub) { return hub->IsDirty(); })) continue;
        float nearest = std::numeric_limits<float>::lowest();
        for (Ref<PositionHub> hub : hubs) {
            hub->ResetDirty();
            nearest = std::max(nearest, hub->NearestDepth());
        }
        Arrange(m_SortedObjects[key], nearest);
    }
}

void ZetArrangerManager::Arrange(Entities& list, float nearest) {
    for (ZetArrangerEntity& entity : list) {
        if (!entity.m_Object) continue;
        entity.m_GamePosition = entity.m_Object->GetGamePosition();
        entity.m_Distance = entity.m_Object->GetDistance();
    }
    Sort(list);
    Spacing(list, nearest);
}

// Sorts nearest first; at equal depths, the last registered first. The list is nearly sorted from the last call.
void ZetArrangerManager::Sort(Entities& list) {
    auto isNearer = [](const ZetArrangerEntity& a, const ZetArrangerEntity& b) {
        return a.m_GamePosition.z < b.m_GamePosition.z ||
               (a.m_GamePosition.z == b.m_GamePosition.z && a.m_Index > b.m_Index);
    };
    for (size_t i = 1; i < list.size(); i++)
        for (size_t j = i; j > 0 && isNearer(list[j], list[j - 1]); j--) std::swap(list[j], list[j - 1]);
}

// Returns the part of their distance that the objects can keep if all are to stay behind `nearest`. Those that need
// their distance keep all of it.
float ZetArrangerManager::Share(const Entities& list, float nearest) {
    float share = 1, fixed = 0, flexible = 0; // the distances of the objects so far, from the nearest on
    for (const ZetArrangerEntity& entity : list) {
        if (!entity.m_Object) continue;
        (entity.m_Object->NeedsDistance() ? fixed : flexible) += entity.m_Distance;
        if (flexible > 0) share = std::min(share, (entity.m_GamePosition.z - nearest - fixed) / flexible);
    }
    return std::max(share, LeastShare);
}

// Goes from deepest to nearest: each object keeps its depth, unless it must make room for the one behind it.
void ZetArrangerManager::Spacing(Entities& list, float nearest) {
    float share = Share(list, nearest), limit = std::numeric_limits<float>::max(), gap = 0;
    for (size_t i = list.size(); i-- > 0;) {
        PositionBase* object = list[i].m_Object.Get();
        if (!object) continue;
        Vector3 place = list[i].m_GamePosition;
        limit = std::min(place.z, limit - gap);
        gap = object->NeedsDistance() ? list[i].m_Distance : list[i].m_Distance * share;
        object->SetRenderPosition({place.x, place.y, limit});
    }
}

void PrePostRenderPassForZetArrangerManager::BeforeRenderStep() {
    if (ZetArrangerManager::Instance) ZetArrangerManager::Instance->PreRender();
}

COMPONENTS(ZetArrangerManager, PrePostRenderPassForZetArrangerManager)

} // namespace game
