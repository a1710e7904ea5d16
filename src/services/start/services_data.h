#pragma once

#include "engine/data/fields.h"
#include "library/core/instance_scene_behaviour.h"

#include <optional>
#include <string>

namespace services {

// Where links of the interface lead, from the text "AppServicesData".
struct ServicesDataJson {
    std::string MoreAppsIconLink, MoreAppsLink, MoreAppsName;
    std::string RateIcon, RateAndroidLink, RateIOSLink, RateLocalisationKey;
    std::string SideBannerInfoLink;
    RECORD(NoBase, MoreAppsIconLink, MoreAppsLink, MoreAppsName, RateIcon, RateAndroidLink, RateIOSLink,
           RateLocalisationKey, SideBannerInfoLink)
};

class ServicesData final : public InstanceSceneBehaviour<ServicesData> {
public:
    // Read on first use. Throws when the text is missing or can't be read.
    const ServicesDataJson& GetData();

private:
    std::optional<ServicesDataJson> m_ServicesData;
};

} // namespace services
