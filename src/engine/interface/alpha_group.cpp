/*
 * Lists the group's two fields and registers it as a component.
 */
#include "engine/interface/alpha_group.h"

#include "engine/objects/component_class.h"

namespace engine {

FIELDS(AlphaGroup, Component, m_Alpha, m_TakesTouches)

COMPONENTS(AlphaGroup)

} // namespace engine
