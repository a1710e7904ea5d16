#pragma once

#include "library/core/zones/zone.h"
#include "library/reactive/subject.h"
#include "library/values/option.h"

#include <utility>

namespace library {

// Tells which of its zones an object enters and leaves. It looks once in a second of game time, so a quick visit may go
// unseen.
class ZoneManager : public Component {
public:
    Ref<SceneObject> _target;
    Refs<Zone> _zones; // the smallest first

    // A zone, and whether it was entered. In one look all that were left come first, then those entered, the smallest
    // first. A zone that is destroyed is left at that moment.
    Subject<std::pair<Ref<Zone>, bool>> zoneActivationChanged;

    void AddZone(Zone& zone);
    void RemoveZone(const Zone& zone) { _zones.Remove(&zone); }
    // After sizes were changed.
    void SortZones();
    // The smallest one there.
    Option<Ref<Zone>> FindZone(Vector3 worldPos) const;

    void CreationStep() override { SortZones(); }
    void FirstFrameStep() override { StartRoutine(Watch()); }
    void DestroyStep() override;
    void Fields(FieldList& list) override;

private:
    Routine Watch();
    void Look();
    void Enter(Zone& zone);
    void Leave(Zone& zone);
    void Tell(Ref<Zone> zone, bool entered);

    Refs<Zone> activeZones; // that held the target at the last look
};

} // namespace library
