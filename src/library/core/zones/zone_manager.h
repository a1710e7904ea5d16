#pragma once

#include "library/core/zones/zone.h"
#include "library/reactive/subject.h"
#include "library/values/option.h"

#include <utility>

namespace library {

// Reports which zones an object enters and leaves. Checks once per second of game time, so it may miss a short visit.
class ZoneManager : public Component {
public:
    Ref<SceneObject> _target;
    Refs<Zone> _zones; // the smallest first

    // Emits a zone and whether it was entered. Each check emits the zones left first, then those entered, smallest
    // first. A zone that is destroyed is reported as left immediately.
    Subject<std::pair<Ref<Zone>, bool>> zoneActivationChanged;

    void AddZone(Zone& zone);
    void RemoveZone(const Zone& zone) { _zones.Remove(&zone); }
    // Call after changing the zones' sizes.
    void SortZones();
    // Returns the smallest zone that contains the point.
    Option<Ref<Zone>> FindZone(Vector3 worldPos) const;
    // Returns the target's world position, for authors; zero without a target.
    Vector2 position_editor() const;

    void CreationStep() override { SortZones(); }
    void FirstFrameStep() override { StartRoutine(Watch()); }
    void DestroyStep() override;
    void Fields(FieldList& list) override;

private:
    Routine Watch();
    void CheckZones();
    void Enter(Zone& zone);
    void Leave(Zone& zone);
    void Notify(Ref<Zone> zone, bool entered);

    Refs<Zone> activeZones; // the zones that contained the target at the last check
};

} // namespace library
