/*
 * Writes each attribution call as one line of a single log file, so the order of the lines shows
 * whether the sharing limit came before the first report.
 */
#include "engine/outside/attribution_service.h"

#include "engine/objects/component_class.h"
#include "engine/outside/event_log.h"

namespace engine {

static constexpr std::string_view File = "attribution.log";

void AttributionService::LimitDataSharing(bool limit) {
    // EventValue has no bool, so the flag is logged as 1 or 0.
    AppendEvent(File, "limit_data_sharing", {{"limit", int64_t{limit}}});
}

void AttributionService::Report(const AdRevenue& revenue) {
    AppendEvent(File, "ad_revenue",
                {{"platform", revenue.platform},
                 {"network", revenue.network},
                 {"currency", revenue.currency},
                 {"revenue", revenue.revenue}});
}

COMPONENTS(AttributionService)

} // namespace engine
