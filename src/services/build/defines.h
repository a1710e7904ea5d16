#pragma once

namespace services {

// The features that a build of the game includes or leaves out.
struct Defines {
    static constexpr bool adsEnabled = true;
    static constexpr bool shouldShowSoundButtonInIntro = false;
};

} // namespace services
