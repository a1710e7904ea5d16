/*
 * Pins down the fixed hash of an empty scene address, its equality and its text form.
 */
#include "services/build/game_scene_settings.h"

#include <gtest/gtest.h>

namespace services {

TEST(SceneAddress, AnEmptyAddressHasAFixedHash) {
    EXPECT_EQ(SceneAddress(), SceneAddress(""));
    EXPECT_EQ(SceneAddress().GetHashCode(), 6749);
    EXPECT_EQ(SceneAddress("Ward").ToString(), "SceneAddress(Ward)");
}

} // namespace services
