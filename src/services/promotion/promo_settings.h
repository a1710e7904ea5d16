#pragma once

#include "engine/records/fields.h"
#include "services/promotion/promo_popup.h"

namespace services {

// A publisher's settings for cross-promotion, from the text "Builder-Generated/Promo". The defaults show nothing.
struct PromoSettings {
    struct Popup {
        std::string clickUrl;
        PromoPopup::ButtonType buttonType = PromoPopup::ButtonType::Download;
        bool showButtonVisual = false;
        PromoPopup::ShowAt showAt{};
        RECORD(NoBase, clickUrl, buttonType, showButtonVisual, showAt)
    };
    struct Banner {
        uint32_t bannerIndex = 4;
        std::string clickUrl;
        RECORD(NoBase, bannerIndex, clickUrl)
    };

    Popup popup;
    Banner banner;
    std::string videoHost; // of the more-apps page's videos, without a scheme
    RECORD(NoBase, popup, banner, videoHost)

    // Reads the text anew. Logs an error and returns the defaults if it is malformed.
    static PromoSettings Load();
};

struct VantPromoPopupConsts {
    static constexpr const char* popupPrefab = "PromoPopup";

    static std::string clickUrl() { return PromoSettings::Load().popup.clickUrl; }
    static PromoPopup::ButtonType buttonType() { return PromoSettings::Load().popup.buttonType; }
    static bool showButtonVisual() { return PromoSettings::Load().popup.showButtonVisual; }
    static PromoPopup::ShowAt showAt() { return PromoSettings::Load().popup.showAt; }
    // Returns null if the content has no such picture.
    static Ref<Sprite> promoPopupSprite();
};

struct VantMoreAppsBannerConsts {
    static uint32_t bannerIndex() { return PromoSettings::Load().banner.bannerIndex; }
    static std::string clickUrl() { return PromoSettings::Load().banner.clickUrl; }
};

} // namespace services
