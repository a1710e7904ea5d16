#include "engine/outside/event_log.h"

#include "engine/data/files.h"
#include "engine/loop/time.h"

#include <gtest/gtest.h>

namespace engine {

TEST(EventLog, HasALineForEachEvent) {
    SetDataFolder(std::filesystem::path(testing::TempDir()) / "event_log_test");
    std::filesystem::remove(DataFolder() / "events.log");
    Time::SetDate(1735732800.25);
    AppendEvent("events.log", "C_Pick", {{"item", "a \"red\"\nball"}, {"count", int64_t{3}}, {"height", 1.5}});
    AppendEvent("events.log", "C_Drop");
    std::string text = ReadFile(DataFolder() / "events.log").value_or("");
    EXPECT_EQ(text.substr(0, 20), "2025-01-01T12:00:00.");
    EXPECT_EQ(text.substr(23, text.find('\n') - 23), R"(Z C_Pick {"item":"a \"red\"\nball","count":3,"height":1.5})");
    EXPECT_TRUE(text.ends_with("Z C_Drop {}\n"));
}

} // namespace engine
