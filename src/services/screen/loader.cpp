/*
 * Shows and hides the loader's root object, and also hides it when a cross-promotion ad opens
 * while this component is enabled.
 */
#include "services/screen/loader.h"

#include "engine/objects/component_class.h"
#include "services/ads/cross_promo.h"

namespace services {

FIELDS(Loader, AdvancedSceneBehaviour, m_Root)

void Loader::Open() { m_Root->SetActive(true); }
void Loader::Close() { m_Root->SetActive(false); }

void Loader::EnableStep() { CrossPromoInterstitial::onAdOpened += {this, &Loader::Close}; }
// Mirrors `EnableStep`, so that enabling it again doesn't add a second handler.
void Loader::DisableStep() { CrossPromoInterstitial::onAdOpened -= {this, &Loader::Close}; }

COMPONENTS(Loader)

} // namespace services
