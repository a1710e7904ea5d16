#pragma once

#include "engine/records/fields.h"
#include "library/core/instance_scene_behaviour.h"

#include <optional>
#include <string>

namespace services {

// The targets of the GUI's links, from the text "AppServicesData".
struct ServicesDataJson {
    std::string MoreAppsIconLink, MoreAppsLink, MoreAppsName;
    std::string RateIcon, RateAndroidLink, RateIOSLink, RateLocalisationKey;
    std::string SideBannerInfoLink;
    RECORD(NoBase, MoreAppsIconLink, MoreAppsLink, MoreAppsName, RateIcon, RateAndroidLink, RateIOSLink,
           RateLocalisationKey, SideBannerInfoLink)
};

class ServicesData final : public InstanceSceneBehaviour<ServicesData> {
public:
    // Reads the data on first use. Throws if the text is missing or invalid.
    const ServicesDataJson& GetData();

private:
    std::optional<ServicesDataJson> m_ServicesData;
};

} // namespace services
