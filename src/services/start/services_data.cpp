/*
 * Parses the text once and keeps the result, so the returned reference stays valid while this
 * component lives.
 */
#include "services/start/services_data.h"

#include "engine/data/document.h"
#include "engine/data/resources.h"
#include "engine/objects/component_class.h"

namespace services {

const ServicesDataJson& ServicesData::GetData() {
    // A failed read throws before the assignment, so the next call tries again.
    if (!m_ServicesData)
        m_ServicesData = FromDocument<ServicesDataJson>(Resources::LoadText("AppServicesData").value());
    return *m_ServicesData;
}

COMPONENTS(ServicesData)

} // namespace services
