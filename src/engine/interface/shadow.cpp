/*
 * Lists the colour and offset as the component's fields and registers it.
 */
#include "engine/interface/shadow.h"

#include "engine/objects/component_class.h"

namespace engine {

FIELDS(Shadow, Component, m_Color, m_Offset)

COMPONENTS(Shadow)

} // namespace engine
