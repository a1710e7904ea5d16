#pragma once

#include <initializer_list>

namespace game {

// The states' say over which elements of the interface show. Others may hide them as well.
struct GuiKeys {
    using Keys = std::initializer_list<const char*>;
    static constexpr Keys OfIntro = {"MoreAppsBanner", "MoreAppsIcon", "GrownUpsIcon", "IntroPlay",
                                     "IntroPrivacyPolicy"};
    static constexpr Keys OfMap = {"MapHome", "MapReload", "MapZoom"};

    static void Hide(Keys keys);
    static void Show(Keys keys);
};

} // namespace game
