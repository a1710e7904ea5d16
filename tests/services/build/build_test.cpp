#include "services/build/game_scene_settings.h"
#include "services/build/links_library.h"

#include "engine/basics/console.h"

#include <gtest/gtest.h>

namespace services {

TEST(LinksLibrary, KnowsExactIdsOnly) {
    ConsoleRecord console;
    EXPECT_TRUE(LinksLibrary::GetLinkFromLinkId("contact_support")->starts_with("mailto:"));
    EXPECT_EQ(LinksLibrary::GetLinkFromLinkId("contact_support"), LinksLibrary::GetLinkFromLinkId("contact_privacy"));
    EXPECT_TRUE(LinksLibrary::GetLinkFromLinkId("vant_website")->starts_with("https://"));
    EXPECT_EQ(console.Errors(), 0);
    EXPECT_FALSE(LinksLibrary::GetLinkFromLinkId("Vant_Website"));
    EXPECT_EQ(console.Count("Website was not found for linkId \"Vant_Website\".", Severity::Error), 1);
}

TEST(SceneAddress, WithoutATextHasAHashOfItsOwn) {
    EXPECT_EQ(SceneAddress(), SceneAddress(""));
    EXPECT_EQ(SceneAddress().GetHashCode(), 6749);
    EXPECT_EQ(SceneAddress("Ward").ToString(), "SceneAddress(Ward)");
}

} // namespace services
