#include "engine/play/options.h"

#include "engine/basics/errors.h"

#include <gtest/gtest.h>

namespace engine {

// As from an unset shell variable: without a value, the script would play in the player's own data folder.
TEST(Options_, AnEmptyValueIsRefused) {
    for (const char* name : {"--data", "--script", "--content", "--size", "--seed", "--set"})
        EXPECT_THROW(ReadOptions(std::vector{name, ""}), ArgumentError) << name;
    EXPECT_EQ(ReadOptions(std::vector{"--data", "here"}).data, "here");
}

} // namespace engine
