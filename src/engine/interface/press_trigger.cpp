/*
 * Lists the press trigger, whose handlers are inline, as a component.
 */
#include "engine/interface/press_trigger.h"

#include "engine/objects/component_class.h"

namespace engine {

COMPONENTS(PressTrigger)

} // namespace engine
