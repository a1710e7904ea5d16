/*
 * Turns event parameters and ad impressions into text, and gives access to the analytics instance
 * that the binding provides.
 */
#include "services/analytics/analytics.h"

#include "library/values/text.h"
#include "services/analytics/analytics_binding.h"

#include <cstdio>

namespace services {

static std::string ValueText(const EventValue& value) {
    // Fractions are rounded to two decimals, so 3.14159 reads 3.14; integers and strings keep
    // their full value.
    if (auto* fraction = std::get_if<double>(&value)) {
        // Large enough for any double: the longest has 309 digits before the point, besides sign,
        // point, two decimals and terminator.
        char text[400];
        std::snprintf(text, sizeof text, "%.2f", *fraction);
        return text;
    }
    if (auto* number = std::get_if<int64_t>(&value)) return ToText(*number);
    return std::get<std::string>(value);
}

std::string Analytics::Parameter::ToString() const {
    return "[" + parameterName + " -> " + ValueText(parameterValue) + "]";
}

std::string Analytics::AdImpression::ToString() const {
    return "[adPlatform=" + adPlatform + ", adSource=" + adSource + ", adFormat=" + adFormat +
           ",adUnitName=" + adUnitName + ", currency=" + currency + ", value=" + ToText(value) + "]";
}

IAnalytics& Analytics::instance() { return AnalyticsBinding::instance(); }

} // namespace services
