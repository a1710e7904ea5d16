#pragma once

#include "engine/objects/component.h"
#include "layers.h"

namespace library {
class ZoneManager;
}

namespace services {

// Reports the time spent in each zone.
class AnalyticsZoneReporter final : public Component {
public:
    void CreationStep() override;
    void Fields(FieldList&) override;

private:
    Ref<ZoneManager> _zoneManager;
};

} // namespace services
