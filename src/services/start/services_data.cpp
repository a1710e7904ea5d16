#include "services/start/services_data.h"

#include "engine/data/document.h"
#include "engine/data/resources.h"

namespace services {

const ServicesDataJson& ServicesData::GetData() {
    if (!m_ServicesData)
        m_ServicesData = FromDocument<ServicesDataJson>(Resources::LoadText("AppServicesData").value());
    return *m_ServicesData;
}

} // namespace services
