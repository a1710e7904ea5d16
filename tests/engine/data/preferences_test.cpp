#include "engine/data/preferences.h"

#include "engine/basics/console.h"
#include "engine/data/files.h"

#include <gtest/gtest.h>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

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
    std::filesystem::create_directories(m_Folder / "preferences.json.new"); // in the way
    Preferences::SetInt("a", 1);
    Preferences::FlushInBackground();
    Preferences::Flush();
    EXPECT_EQ(console.Errors(), 2);

    std::filesystem::remove(m_Folder / "preferences.json.new");
    Preferences::FlushInBackground();
    Preferences::Reload();
    EXPECT_EQ(Preferences::Int("a"), 1);
}

// A pipe that nobody reads is a disk that doesn't answer.
TEST_F(PreferencesTest, ASecondBackgroundWriteDoesNotWaitForTheFirst) {
    ConsoleRecord console;
    std::string slow = m_Folder / "preferences.json.new";
    ASSERT_EQ(mkfifo(slow.c_str(), 0600), 0);
    for (int value : {1, 2}) {
        Preferences::SetInt("a", value);
        Preferences::FlushInBackground();
    }
    int reader = open(slow.c_str(), O_RDONLY);
    Preferences::Reload();
    close(reader);
    EXPECT_EQ(Preferences::Int("a"), 2);
}

// The second file exists, but the device can't read it now; a socket simulates that.
TEST_F(PreferencesTest, EachUnreadableFileIsSetAside) {
    std::filesystem::path file = m_Folder / "preferences.json";
    ConsoleRecord console;
    WriteFile(file, "{\"entries\":[{\"key\"");
    EXPECT_FALSE(Preferences::Has("a"));
    ASSERT_EQ(mknod(file.c_str(), S_IFSOCK | 0600, 0), 0);
    Preferences::Reload();
    EXPECT_FALSE(Preferences::Has("a"));
    EXPECT_EQ(console.Errors(), 2);
    EXPECT_TRUE(std::filesystem::exists(m_Folder / "preferences.unreadable-1"));
    EXPECT_TRUE(std::filesystem::exists(m_Folder / "preferences.unreadable-2"));
}

} // namespace engine
