#pragma once

#include "layers.h"

#include <string>

namespace services {

// Receives the revenue of each advertisement that was shown.
class IAttributionReporter {
public:
    virtual ~IAttributionReporter() = default;
    virtual void ReportAdRevenue(const std::string& adPlatform, const std::string& adNetwork,
                                 const std::string& currency, double revenue) = 0;
};

// Reports to the external service. It disables the sharing of players' data before it reports anything.
class AttributionManager final : public IAttributionReporter {
public:
    AttributionManager();
    void ReportAdRevenue(const std::string& adPlatform, const std::string& adNetwork, const std::string& currency,
                         double revenue) override;
};

// Used when no attribution is wanted.
class AttributionReporterNoOp final : public IAttributionReporter {
public:
    void ReportAdRevenue(const std::string&, const std::string&, const std::string&, double) override {}
};

} // namespace services
