#pragma once

#include <initializer_list>

namespace game {

// The keys by which states show and hide GUI elements. Other owners may hide the elements too.
struct GuiKeys {
    using Keys = std::initializer_list<const char*>;
    static constexpr Keys OfIntro = {"MoreAppsBanner", "MoreAppsIcon", "GrownUpsIcon", "IntroPlay",
                                     "IntroPrivacyPolicy"};
    static constexpr Keys OfMap = {"MapHome", "MapReload", "MapZoom"};

    static void Hide(Keys keys);
    static void Show(Keys keys);
};

} // namespace game
