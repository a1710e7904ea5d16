#pragma once

#include "layers.h"

#include <string>

namespace services {

// Hears of what each advertisement that was shown has earned.
class IAttributionReporter {
public:
    virtual ~IAttributionReporter() = default;
    virtual void ReportAdRevenue(const std::string& adPlatform, const std::string& adNetwork,
                                 const std::string& currency, double revenue) = 0;
};

// Tells the service outside. Players' data is kept from being passed on before anything is told.
class AttributionManager final : public IAttributionReporter {
public:
    AttributionManager();
    void ReportAdRevenue(const std::string& adPlatform, const std::string& adNetwork, const std::string& currency,
                         double revenue) override;
};

// Where no attribution is wanted.
class AttributionReporterNoOp final : public IAttributionReporter {
public:
    void ReportAdRevenue(const std::string&, const std::string&, const std::string&, double) override {}
};

} // namespace services
