/*
 * Keeps zones sorted by area, so that the first hit of a search is the smallest. The routine from
 * `Watch` compares the zones around the target with those of the previous check. `CheckZones`
 * turns the differences into `Leave` and `Enter` calls, which keep `activeZones` and the
 * subscriptions to `ended` in step.
 */
#include "library/core/zones/zone_manager.h"

#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"
#include "library/core/log.h"

namespace library {

FIELDS(ZoneManager, Component, _target, _zones)

void ZoneManager::AddZone(Zone& zone) {
    if (_zones.Contains(&zone)) return;
    _zones.push_back(&zone);
    SortZones();
}

void ZoneManager::SortZones() {
    std::vector<Ref<Zone>> sorted(_zones.begin(), _zones.end());
    // A 2 by 3 zone (6) comes before a 4 by 2 one (8). Dead references count as 0, and equal areas
    // keep their order.
    std::ranges::stable_sort(sorted, {},
                             [](const Ref<Zone>& zone) { return zone ? zone->_size.x * zone->_size.y : 0; });
    for (size_t i = 0; i < sorted.size(); i++) _zones.Set(i, sorted[i]);
}

Option<Ref<Zone>> ZoneManager::FindZone(Vector3 worldPos) const {
    for (Ref<Zone> zone : _zones)
        if (zone && zone->Contains(worldPos.XY())) return Some::a(zone);
    return None::_;
}

Vector2 ZoneManager::position_editor() const { return _target ? _target->Position().XY() : Vector2(); }

Routine ZoneManager::Watch() {
    for (;;) {
        CheckZones();
        co_yield Seconds(1);
    }
}

void ZoneManager::CheckZones() {
    // Stays empty without a target, so the active zones are then left.
    Refs<Zone> now;
    for (Ref<Zone> zone : _zones)
        if (_target && zone && zone->Contains(_target->Position().XY())) now.push_back(zone);
    // Loops over a copy, because `Leave` removes from `activeZones`.
    for (Ref<Zone> zone : Refs<Zone>(activeZones))
        if (zone && !now.Contains(zone.Get())) Leave(*zone);
    for (Ref<Zone> zone : now)
        if (zone && !activeZones.Contains(zone.Get())) Enter(*zone);
    now.RemoveDead();
    // `Enter` appended the new zones at the end; this restores the order by size.
    activeZones = now; // the smallest first
}

void ZoneManager::Enter(Zone& zone) {
    activeZones.push_back(&zone);
    zone.ended += {this, &ZoneManager::Leave};
    Notify(&zone, true);
}

void ZoneManager::Leave(Zone& zone) {
    activeZones.Remove(&zone);
    zone.ended -= {this, &ZoneManager::Leave};
    Notify(&zone, false);
}

// Catches subscribers' exceptions, so that the checks continue.
void ZoneManager::Notify(Ref<Zone> zone, bool entered) {
    try {
        zoneActivationChanged.Push({zone, entered});
    } catch (...) {
        Log::Exception(std::current_exception());
    }
}

void ZoneManager::DestroyStep() {
    // Leaving also unsubscribes from `ended`, so that a zone that outlives the manager doesn't
    // call it.
    for (Ref<Zone> zone : Refs<Zone>(activeZones))
        if (zone) Leave(*zone);
}

COMPONENTS(ZoneManager)

} // namespace library
