#include "services/resources/resources_listing_manager.h"

#include "services/content_test.h"

namespace services {

using Listing = ContentTest;

TEST_F(Listing, ASavedListingGivesTheSameFolders) {
    auto content = DataFolder() / "content";
    for (const char* file : {"Ball.json", "Toys/Soft/Teddy.json"}) WriteFile(content / "templates/Things" / file, "{}");
    Resources::Open({content});
    ResourcesListing built, loaded;
    built.BuildList("templates", "Things", ".prefab");
    built.Save(content / "texts/Things/Listing.txt");

    Resources::Open({content});
    loaded.Load("Things", "Listing.txt");
    EXPECT_EQ(loaded.Names(), (std::vector<std::string>{"Ball.prefab", "Teddy.prefab"}));
    EXPECT_EQ(loaded.GetPath("Teddy.prefab"), "Toys/Soft");
    EXPECT_EQ(loaded.GetPath("Ball.prefab"), "");
}

} // namespace services
