/*
 * Runs OpenAddress over a table of addresses and checks two results that must agree: the returned
 * bool, and whether links.log exists in the data folder afterwards.
 */
#include "engine/outside/addresses.h"

#include "engine/data/files.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Addresses, OnlyWebAndMailAddressesAreOpened) {
    SetDataFolder(std::filesystem::path(testing::TempDir()) / "addresses_test");
    const std::pair<std::string, bool> cases[] = {{"https://example.org", true},
                                                  {"HTTP://example.org", true},
                                                  {"mailto:a@example.org", true},
                                                  {"file:///etc/passwd", false},
                                                  {"--help", false},
                                                  {"https://a\nb", false},
                                                  {"", false}};
    for (const auto& [address, opens] : cases) {
        // The log left by an accepted address would otherwise still be there for the next row, and
        // a refused one would seem to have been opened.
        std::filesystem::remove(DataFolder() / "links.log");
        EXPECT_EQ(OpenAddress(address), opens) << address;
        EXPECT_EQ(ReadFile(DataFolder() / "links.log").has_value(), opens) << address;
    }
}

} // namespace engine
