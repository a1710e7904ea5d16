#include "engine/data/preferences.h"

#include "engine/basics/console.h"
#include "engine/data/files.h"

#include <gtest/gtest.h>

namespace engine {

class PreferencesTest : public testing::Test {
protected:
    void SetUp() override {
        m_Folder = std::filesystem::temp_directory_path() / ("medvale-preferences-" + std::to_string(getpid()));
        SetDataFolder(m_Folder);
        Preferences::Reload();
    }
    void TearDown() override {
        std::filesystem::remove_all(m_Folder);
        Preferences::Reload();
    }
    std::filesystem::path m_Folder;
};

TEST_F(PreferencesTest, ValuesPersistAndKeepTheirType) {
    Preferences::SetInt("a/../\"b\"", -5);
    Preferences::SetFloat("part", 0.1f);
    Preferences::SetText("text", "7");
    Preferences::Flush();
    Preferences::Reload();
    EXPECT_EQ(Preferences::Int("a/../\"b\""), -5);
    EXPECT_EQ(Preferences::Float("part"), 0.1f);
    EXPECT_EQ(Preferences::Text("text"), "7");
    EXPECT_EQ(Preferences::Int("text", 3), 3);
    EXPECT_FALSE(Preferences::Has("other"));
}

TEST_F(PreferencesTest, AFailedBackgroundWriteIsLoggedAndRepeated) {
    ConsoleRecord console;
    std::filesystem::create_directories(m_Folder / "preferences.json/in the way");
    Preferences::SetInt("a", 1);
    Preferences::FlushInBackground();
    Preferences::Flush();
    EXPECT_EQ(console.Errors(), 2);

    std::filesystem::remove_all(m_Folder / "preferences.json");
    Preferences::FlushInBackground();
    Preferences::Reload();
    EXPECT_EQ(Preferences::Int("a"), 1);
}

TEST_F(PreferencesTest, AnUnreadableFileIsSetAside) {
    WriteFile(m_Folder / "preferences.json", "{\"entries\":[{\"key\"");
    ConsoleRecord console;
    EXPECT_FALSE(Preferences::Has("a"));
    EXPECT_EQ(console.Errors(), 1);
    EXPECT_TRUE(std::filesystem::exists(m_Folder / "preferences.json.unreadable"));
}

} // namespace engine
