/*
 * Returns the blocked identifier with tracking not limited, or throws when the setting asks for a
 * failure.
 */
#include "engine/outside/advertising_id.h"

#include "engine/basics/errors.h"
#include "engine/basics/settings.h"

namespace engine {

AdvertisingId AdvertisingId::OfDevice() {
    if (Settings::Text("advertising-id") == "fails") throw Exception("the device doesn't tell its advertising id");
    return {Blocked, false};
}

} // namespace engine
