#include "services/analytics/analytics_binding.h"

#include "engine/basics/console.h"
#include "engine/basics/settings.h"
#include "engine/basics/time.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/data/scene_file.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "engine/tasks/task.h"
#include "library/core/log.h"
#include "library/core/zones/zone_manager.h"
#include "services/analytics/analytics_manager.h"
#include "services/analytics/analytics_zone_reporter.h"

#include <gtest/gtest.h>

namespace services {

class AnalyticsTest : public testing::Test {
protected:
    void SetUp() override {
        SetDataFolder(std::filesystem::path(testing::TempDir()) / "analytics_test");
        for (const char* file : {"analytics.log", "crash.log"}) std::filesystem::remove(DataFolder() / file);
        Time::FollowFrames();
        AnalyticsBinding::Reset();
    }
    void TearDown() override {
        Settings::Set("analytics", "");
        World::Clear();
        ClearTasks();
    }
    static void Wait(double seconds) { RunFrame(seconds); }
    static void AddReadyManager() {
        World::Create("AnalyticsManager").Add<AnalyticsManager>();
        for (int i = 0; i < 3; i++) RunFrame(1 / 60.0);
    }
    // Returns the lines that were sent, without their times.
    static std::vector<std::string> Lines(const char* file) {
        std::vector<std::string> lines;
        std::string text = ReadFile(DataFolder() / file).value_or("");
        for (size_t at = 0, end; (end = text.find('\n', at)) != std::string::npos; at = end + 1) {
            size_t name = text.find(' ', at) + 1;
            lines.push_back(text.substr(name, end - name));
        }
        return lines;
    }
    ConsoleRecord m_Console;
};

TEST_F(AnalyticsTest, SendsEventsOnceTheServiceIsReady) {
    Analytics::instance().LogEvent("C_Early");
    EXPECT_EQ(m_Console.Count(AnalyticsBinding::NOT_INITIALIZED_ERROR, Severity::Error), 1);
    World::Create("AnalyticsManager").Add<AnalyticsManager>();
    Analytics::instance().LogEvent("C_Dropped");
    EXPECT_EQ(
        m_Console.Count("Trying to log event C_Dropped, but Backend is not initialized. Backend state = Unknown."), 1);
    for (int i = 0; i < 3; i++) RunFrame(1 / 60.0);

    Analytics::instance().LogEvent("C_Žalia žolė");
    Analytics::instance().LogEvent(
        "C_Pick", {Analytics::Parameter::Create("my item", "a ball"), Analytics::Parameter::Create("height", 1.5f)});
    Analytics::instance().LogEvent(std::string(40, 'a'));
    EXPECT_EQ(m_Console.Errors(), 2);
    Analytics::instance().LogEvent(std::string(40, 'a') + "b");
    EXPECT_EQ(m_Console.Count("Analytics event name length over 40, truncating.", Severity::Error), 1);
    std::vector<std::string> expected{"C_Zaliazole {}", R"(C_Pick {"my item":"a ball","height":1.5})",
                                      std::string(40, 'a') + " {}", std::string(40, 'a') + " {}"};
    EXPECT_EQ(Lines("analytics.log"), expected);
}

TEST_F(AnalyticsTest, IgnoresAManagerDestroyedBeforeTheServiceAnswers) {
    SceneObject& manager = World::Create("AnalyticsManager");
    manager.Add<AnalyticsManager>();
    RunFrame(1 / 60.0);
    World::DestroyNow(&manager);
    RunFrame(1 / 60.0);
    EXPECT_EQ(m_Console.Count("Backend initialized successfully."), 0);
}

TEST_F(AnalyticsTest, DropsAllEventsIfTheServiceIsNeverReady) {
    Settings::Set("analytics", "never");
    AddReadyManager();
    Analytics::instance().LogEvent("C_Pick");
    EXPECT_TRUE(Lines("analytics.log").empty());
}

TEST_F(AnalyticsTest, ForwardsLogMessagesToCrashReports) {
    AddReadyManager();
    size_t before = Lines("crash.log").size();
    Log::Info("a");
    Log::Debug("not this");
    Log::Error("b", "scene", "Ward");
    Log::Exception(std::make_exception_ptr(InvalidOperationError("c")));
    auto lines = Lines("crash.log");
    lines.erase(lines.begin(), lines.begin() + static_cast<std::ptrdiff_t>(before));
    ASSERT_EQ(lines.size(), 4u);
    EXPECT_EQ(lines[0], R"(log {"text":"VN: a"})");
    EXPECT_EQ(lines[1], R"(key {"scene":"Ward"})");
    EXPECT_NE(lines[2].find("VN: b"), std::string::npos);
    EXPECT_NE(lines[3].find("InvalidOperationError: c"), std::string::npos);
    World::Clear();
    Log::Info("nobody reports this");
    EXPECT_EQ(Lines("crash.log").size(), before + 4);
}

TEST_F(AnalyticsTest, AddsUpTheTimeInPlacesOverPauses) {
    AddReadyManager();
    IAnalytics& analytics = Analytics::instance();
    analytics.LogEventTimeSpent("Ward", true);
    Wait(10);
    World::NotifyPause(true);
    Wait(100);
    World::NotifyPause(false);
    Wait(5);
    World::NotifyPause(true);
    World::NotifyPause(false);
    Wait(5);
    analytics.LogEventTimeSpent("Ward", false);
    const auto* ward = AnalyticsBinding::instance().timeSpentPlaces().Find("Ward");
    EXPECT_NEAR(ward->totalTimeSpent, 20, 1e-6);
    std::vector<std::string> sent = {R"(C_TimeSpent {"Ward":10})", R"(C_TimeSpent {"Ward":15})"};
    EXPECT_EQ(Lines("analytics.log"), sent);

    analytics.LogEventTimeSpent("Ward", false);
    analytics.LogEventTimeSpent("Lobby", false);
    EXPECT_EQ(m_Console.Count("[Ward], because the place was not activated.", Severity::Error), 1);
    EXPECT_EQ(m_Console.Count("[Lobby], because there was no place registered.", Severity::Error), 1);
}

TEST_F(AnalyticsTest, APlaceThatIsLeftDuringAPauseIsCountedOnce) {
    AddReadyManager();
    Wait(20);
    Analytics::instance().LogEventTimeSpent("Ward", true);
    Wait(10);
    World::NotifyPause(true);
    Analytics::instance().LogEventTimeSpent("Ward", false);
    EXPECT_NEAR(AnalyticsBinding::instance().timeSpentPlaces().Find("Ward")->totalTimeSpent, 10, 1e-6);
}

TEST_F(AnalyticsTest, AZoneIsAPlaceWhileItsTargetIsInside) {
    AddReadyManager();
    SceneObject& ward = World::Create("Ward");
    ward.SetActive(false);
    auto& zone = ward.Add<Zone>();
    zone._zoneName = "Ward";
    zone._size = {2, 2};
    auto& zones = ward.Add<ZoneManager>();
    zones._target = &World::Create("Visitor");
    zones.AddZone(zone);
    ASSERT_EQ(ReadFields(Json(R"({"_zoneManager": "."})").Root(), ward.Add<AnalyticsZoneReporter>()), Faults());
    ward.SetActive(true);
    for (int second = 0; second < 20; second++) {
        if (second == 5) zones._target->SetPosition({9, 0});
        for (int i = 0; i < 4; i++) Wait(0.25);
    }
    EXPECT_NEAR(AnalyticsBinding::instance().timeSpentPlaces().Find("Ward")->totalTimeSpent, 5,
                1.01); // checks are 1 s apart
}

TEST_F(AnalyticsTest, SendsTimesInBatches) {
    AddReadyManager();
    World::NotifyPause(true);
    EXPECT_TRUE(Lines("analytics.log").empty());
    for (int i = 0; i < 26; i++) Analytics::instance().LogEventTimeSpent("place " + std::to_string(i), true);
    World::NotifyPause(true);
    auto lines = Lines("analytics.log");
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_EQ(std::ranges::count(lines[0], ':'), 25);
    EXPECT_EQ(std::ranges::count(lines[1], ':'), 1);
}

} // namespace services
