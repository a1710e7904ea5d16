#include "services/analytics/analytics_zone_reporter.h"

#include "engine/objects/component_class.h"
#include "library/core/zones/zone_manager.h"
#include "services/analytics/analytics.h"

namespace services {

FIELDS(AnalyticsZoneReporter, Component, _zoneManager)

void AnalyticsZoneReporter::CreationStep() {
    _zoneManager->zoneActivationChanged.Subscribe([](const std::pair<Ref<Zone>, bool>& change) {
        if (change.first) Analytics::instance().LogEventTimeSpent(change.first->zoneName(), change.second);
    });
}

COMPONENTS(AnalyticsZoneReporter)

} // namespace services
