#pragma once

#include <string>

namespace engine {

// The identifier by which advertisers recognise a device. A desktop has none, so it is always the blocked one.
// `--set advertising-id=fails` simulates a device that can't be asked: `OfDevice` throws.
struct AdvertisingId {
    static constexpr const char* Blocked = "00000000-0000-0000-0000-000000000000";

    std::string id;
    bool limitTracking = false;

    static AdvertisingId OfDevice();
};

} // namespace engine
