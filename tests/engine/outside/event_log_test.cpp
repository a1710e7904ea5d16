/*
 * Appends events to logs in a temporary data folder, under a date that the test sets, and reads
 * the files back to check the form of a line and the limit on a file's size.
 */
#include "engine/outside/event_log.h"

#include "engine/basics/time.h"
#include "engine/data/files.h"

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
    // Positions 20 to 22 hold the three digits of the fraction and aren't compared, so the rest of
    // the line starts at 23.
    EXPECT_EQ(text.substr(23, text.find('\n') - 23), R"(Z C_Pick {"item":"a \"red\"\nball","count":3,"height":1.5})");
    EXPECT_TRUE(text.ends_with("Z C_Drop {}\n"));
}

TEST(EventLog, StaysUnderAMegabyteAndKeepsTheNewestLines) {
    SetDataFolder(std::filesystem::path(testing::TempDir()) / "event_log_test");
    std::filesystem::path file = DataFolder() / "long.log";
    for (int i = 0; i < 150; i++) {
        // 150 events of 10 kB make 1.5 MB, so old lines have to go. Event 70 is larger than the
        // whole limit by itself.
        AppendEvent("long.log", "Event" + std::to_string(i),
                    {{"text", std::string(i == 70 ? 1'200'000 : 10'000, 'a')}});
        ASSERT_LT(std::filesystem::file_size(file), 1'000'000u);
    }
    std::string text = ReadFile(file).value_or("");
    EXPECT_EQ(text.substr(23, 7), "Z Event"); // begins with a whole line
    for (int i = 110; i < 150; i++) EXPECT_NE(text.find("Event" + std::to_string(i)), text.npos) << i;
}

} // namespace engine
