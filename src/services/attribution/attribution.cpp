#include "services/attribution/attribution.h"

#include "engine/data/resources.h"
#include "engine/objects/world.h"
#include "engine/outside/attribution_service.h"
#include "library/core/log.h"

namespace services {

AttributionManager::AttributionManager() {
    AttributionService::LimitDataSharing(true);
    if (auto service = Resources::LoadTemplate("AttributionSDKObject"))
        World::KeepAcrossScenes(World::Copy(*service));
    else
        Log::Error("Attribution has no template \"AttributionSDKObject\".");
}

void AttributionManager::ReportAdRevenue(const std::string& adPlatform, const std::string& adNetwork,
                                         const std::string& currency, double revenue) {
    AttributionService::Report(
        {.platform = adPlatform, .network = adNetwork, .currency = currency, .revenue = revenue});
}

} // namespace services
