#pragma once

#include "engine/interface/button.h"
#include "engine/records/fields.h"
#include "services/parents/kid_lock.h"

namespace services {

// The intro's banner for another game. Shows the one of its alternatives that `PromoSettings` names; a tap opens a link
// behind the parental gate.
class MoreAppsBanner final : public Component {
public:
    // 0 for no override, 1 for A, 2 for B. Set in the developer console; doesn't change the banner on show.
    static constexpr const char* BANNER_OVERRIDE_PREF_KEY = "banner_override_b";

    struct Banner {
        Ref<SceneObject> _bannerTransform;
        RECORD(NoBase, _bannerTransform)
    };

    class Init {
    public:
        // Binds the button for the rest of its life.
        Init(MoreAppsBanner& backing, Ref<IKidLock> kidLock);
        const std::vector<Banner>& banners() const { return _backing->banners; }

    private:
        static void SetUpDevConsoleButtons();
        void SetUpBanner(Ref<IKidLock> kidLock) const;

        Ref<MoreAppsBanner> _backing;
    };

    Init Initialize(Ref<IKidLock> kidLock) { return {*this, kidLock}; }
    void Fields(FieldList&) override;

private:
    Ref<Button> button; // has no graphic of its own: only the banner on show takes touches
    std::vector<Banner> banners;
};

} // namespace services
