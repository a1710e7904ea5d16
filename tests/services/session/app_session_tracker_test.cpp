#include "services/session/app_session_tracker.h"

#include "engine/data/files.h"
#include "engine/data/preferences.h"
#include "engine/play/application.h"

#include <gtest/gtest.h>

namespace services {

TEST(AppSessionTracker, CountsTheStartsOfEachVersion) {
    auto folder = std::filesystem::path(testing::TempDir()) / "session_test";
    std::filesystem::remove_all(folder);
    SetDataFolder(folder);
    Preferences::Reload();
    auto start = [](const char* version) {
        Application::SetVersion(version);
        return AppSessionTracker().sessionCountForCurrentVersion();
    };
    EXPECT_EQ(start("1.0"), 1);
    EXPECT_EQ(start("1.0"), 2);
    EXPECT_EQ(start("1.1"), 1);
    EXPECT_EQ(start("1.1"), 2);
    EXPECT_EQ(Preferences::Text("servicesAppVersion"), "1.1");
    EXPECT_EQ(Preferences::Int("servicesSessionCount"), 2);
}

} // namespace services
