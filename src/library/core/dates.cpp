#include "library/core/dates.h"

#include "engine/basics/time.h"

#include <ctime>

namespace library {

int32_t EpochTime::GetTime() { return static_cast<int32_t>(static_cast<int64_t>(Time::Date())); }

int32_t Misc::GetTimeInt() {
    time_t now = static_cast<time_t>(Time::Date());
    tm date{};
    localtime_r(&now, &date);
    return (date.tm_year + 1900) * 10000 + (date.tm_mon + 1) * 100 + date.tm_mday;
}

} // namespace library
