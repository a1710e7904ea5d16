#include "services/promotion/promo_settings.h"

#include "engine/data/document.h"
#include "engine/data/resources.h"
#include "library/core/log.h"

namespace services {

PromoSettings PromoSettings::Load() {
    try {
        return FromDocument<PromoSettings>(Resources::LoadText("Builder-Generated/Promo").value_or("{}"));
    } catch (const std::exception& error) {
        Log::Error(std::string("Builder-Generated/Promo: ") + error.what());
        return {};
    }
}

Ref<Sprite> VantPromoPopupConsts::promoPopupSprite() {
    return Resources::Load<Sprite>("Builder-Generated/VantPromoPopup");
}

} // namespace services
