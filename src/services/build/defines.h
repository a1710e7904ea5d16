#pragma once

namespace services {

// What a build of the game has or leaves out.
struct Defines {
    static constexpr bool adsEnabled = true;
    static constexpr bool shouldShowSoundButtonInIntro = false;
};

} // namespace services
