/*
 * Names the mask's field and lists the mask as a component.
 */
#include "engine/interface/mask.h"

#include "engine/objects/component_class.h"

namespace engine {

FIELDS(Mask, Component, m_ShowsGraphic)

COMPONENTS(Mask)

} // namespace engine
