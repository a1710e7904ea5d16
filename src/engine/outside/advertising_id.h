#pragma once

#include <string>

namespace engine {

// The identifier by which advertisers recognise a device. A desktop has none, so it is always the blocked one.
struct AdvertisingId {
    static constexpr const char* Blocked = "00000000-0000-0000-0000-000000000000";

    std::string id;
    bool limitTracking = false;

    static AdvertisingId OfDevice() { return {Blocked, false}; }
};

} // namespace engine
