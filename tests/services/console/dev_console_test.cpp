/*
 * Drives the developer console by simulated touches and button clicks, and checks the objects,
 * labels and log messages that follow. Swipe() performs the gesture that brings up the code pad,
 * while Open() skips it, sets the code itself and types it in. Settings that matter at the start
 * are set before Restart(), and a few frames run after an input so that its effects show.
 * TearDown() blanks the settings, which would otherwise reach the next test.
 */
#include "services/console/dev_console.h"

#include "engine/basics/settings.h"
#include "engine/basics/time.h"
#include "engine/interface/label.h"
#include "library/interface/buttons/ui_button.h"
#include "services/language/language_manager.h"
#include "services/services_running_test.h"

namespace services {

class DeveloperConsole : public ServicesRunningTest {
protected:
    void TearDown() override {
        for (const char* name : {"console-gesture", "console-code", "remote"}) Settings::Set(name, "");
        ServicesRunningTest::TearDown();
    }

    // Touches the outermost pixel of each quarter in turn, for `frames` frames each.
    static void Swipe(
        std::string_view quarters, int frames, const Action<>& poll = [] {}) {
        for (char quarter : quarters) {
            // Odd quarters lie at the largest x, and 2 and 3 at the largest y: on a 1281 by 721
            // screen, quarter 3 is touched at (1280, 720).
            Vector2 corner((quarter - '0') % 2 ? Screen::Size().x - 1 : 0, quarter >= '2' ? Screen::Size().y - 1 : 0);
            // One finger stays down for the whole swipe: it goes down at the first quarter and
            // moves from then on.
            if (Touches::IsDown(0))
                Touches::Move(0, corner);
            else
                Touches::Down(0, corner);
            for (int i = 0; i < frames; i++) Frames(1), poll();
        }
        Touches::CancelAll();
        Frames(2);
    }
    static void Press(const std::string& path) {
        RequireObject(path).Get<UIButton>()->OnClick({});
        Frames(2);
    }
    static void Open() {
        Settings::Set("console-code", "4711");
        DevConsole::Instance().ShowPinLock();
        Frames(1); // a button that was inactive ignores clicks until its next frame
        for (const char* key : {"Key4", "Key7", "Key1", "Key1"}) Press(key);
    }
    static std::string TextOf(const std::string& path) { return RequireObject(path).Get<Label>(In::Below)->m_Text; }
};

TEST_F(DeveloperConsole, TheGestureIsTheLatestRegionChangesWithinTheTimeLimit) {
    Time::FollowFrames();
    Screen::SetSize(1281, 721); // the last column and row of pixels are left over by the division
    // "3210132" completes because its last four regions fit, and "0113332" because staying in a
    // region is no change. At 25 frames a region, "0132" needs 75 frames from its first region to
    // its last and runs out of time. "0132013" breaks off within its second round, which
    // "01320132" finishes.
    const struct {
        const char* quarters;
        int frames, completions;
    } cases[] = {{"0132", 3, 1},  {"3210132", 3, 1}, {"0113332", 2, 1}, {"0123", 3, 0},
                 {"0132", 25, 0}, {"0132013", 3, 1}, {"01320132", 3, 2}};
    for (const auto& one : cases) {
        int completions = 0;
        SwipeSequence gesture(2, 2, {0, 1, 3, 2}, 1, [&] { completions++; });
        Swipe(one.quarters, one.frames, [&] { gesture.Poll(); });
        EXPECT_EQ(completions, one.completions) << one.quarters << " at " << one.frames;
    }
}

TEST_F(DeveloperConsole, StaysClosedWithoutValidSettingsAndNeverLogsThem) {
    // Only the last row has both a ten-digit gesture and a four-digit code. The two errors
    // expected below fit the two rows with a setting of the wrong length; an empty one just leaves
    // the console closed.
    const struct {
        const char *gesture, *code;
        bool asks;
    } cases[] = {{"", "", false},
                 {"", "4711", false},
                 {"0132013201", "", false},
                 {"0132013201", "47119", false},
                 {"013201320", "4711", false},
                 {"0132013201", "4711", true}};
    for (const auto& one : cases) {
        Settings::Set("console-gesture", one.gesture);
        Settings::Set("console-code", one.code);
        Restart();
        Swipe("0132013201", 2);
        EXPECT_EQ(IsActive("CodePad(Clone)"), one.asks) << one.gesture << " " << one.code;
    }
    EXPECT_EQ(m_Console.Count("The setting console-", Severity::Error), 2);
    EXPECT_EQ(m_Console.Count("47119") + m_Console.Count("013201320"), 0);
}

TEST_F(DeveloperConsole, ReportsEachOpeningAndClosing) {
    DevConsole& console = DevConsole::Instance();
    EXPECT_FALSE(console.onFirstOpen().isCompleted());
    for (int opening = 0; opening < 2; opening++) {
        Open();
        EXPECT_TRUE(console.onFirstOpen().isCompleted());
        EXPECT_TRUE(console.isOpenRx().value().isSome());
        // The first round closes with the button, the second with a back press; both have to empty
        // isOpenRx().
        opening == 0 ? Press("ConsolePanel(Clone)/Close") : PressBack();
        EXPECT_FALSE(console.isOpenRx().value().isSome());
    }
    EXPECT_EQ(m_Console.Errors(), 0);
}

TEST_F(DeveloperConsole, OptionsAddedWhileOpenReadAndWriteTheirValues) {
    bool muted = false;
    int strokes = 2;
    Open();
    DevConsole& console = DevConsole::Instance();
    Screen::SetSize(720, 2400); // shows the whole list
    console.CreateOption<bool>(
        "Muted", "Bells", [&] { return muted; }, [&](bool value) { muted = value; });
    console.CreateOption<int>(
        "Strokes", "Bells", [&] { return strokes; }, [&](int value) { strokes = value; }, {.max = 5, .increment = 2});
    Frames(3);
    Press("Muted/Value");
    EXPECT_TRUE(muted);
    EXPECT_EQ(TextOf("Muted/Value"), "True");
    // Starts at 2 and steps by 2: 4, then 5 because 6 exceeds the maximum, then 3. Without that
    // limit the label would end at 4.
    for (const char* key : {"Strokes/More", "Strokes/More", "Strokes/Less"}) Press(key);
    EXPECT_EQ(TextOf("Strokes/Value"), "3");
    Press("German");
    EXPECT_EQ(LanguageManager::Instance->GetLanguage(), SystemLanguage::German);
    EXPECT_EQ(m_Console.Errors(), 0);
}

TEST_F(DeveloperConsole, TheRemoteCheckReportsValuesThatNeverArrived) {
    // The setting and the reset come before Restart(), so that the game starts without fetched
    // values.
    Settings::Set("remote", "never");
    RemoteConfig::Reset();
    Restart();
    Open();
    Screen::SetSize(720, 2400);
    Frames(3);
    Press("Validate RemoteConfig has all values.");
    EXPECT_EQ(TextOf("PopupMessage(Clone)/Title"), "Contact developer!");
    EXPECT_EQ(RequireObject("DevConsole").All<PopupMessage>(In::Below).size(), 1u);
    EXPECT_EQ(m_Console.Count("Remote config not yet fetched.", Severity::Error), 1);
}

} // namespace services
