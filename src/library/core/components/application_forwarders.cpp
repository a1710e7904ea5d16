#include "library/core/components/application_forwarders.h"

#include "engine/objects/component_class.h"

namespace library {

COMPONENTS(OnApplicationFocusForwarder, OnApplicationPauseForwarder, OnApplicationQuitForwarder)

} // namespace library
