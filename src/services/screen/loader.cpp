#include "services/screen/loader.h"

#include "engine/objects/component_class.h"

namespace services {

FIELDS(Loader, AdvancedSceneBehaviour, m_Root)

void Loader::Open() { m_Root->SetActive(true); }
void Loader::Close() { m_Root->SetActive(false); }

COMPONENTS(Loader)

} // namespace services
