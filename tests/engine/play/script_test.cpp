/*
 * Writes short scripts to a temporary file, parses them with ReadScript and checks the result or
 * the error. The later tests hand the parsed script to a ScriptRun and play frames by calling
 * BeforeFrame and AfterFrame themselves, with touches, commands or console lines in between.
 * Engine commands are added before each test, since parsing refuses unknown ones.
 */
#include "engine/play/script.h"

#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "engine/play/script_commands.h"
#include "engine/play/script_hand.h"
#include "engine/play/script_run.h"
#include "engine/touch/touches.h"

#include <gtest/gtest.h>

namespace engine {

class Scripts : public testing::Test {
protected:
    void SetUp() override { AddEngineCommands(); }
    void TearDown() override { std::filesystem::remove(m_File); }
    Script Read(const std::string& text) {
        WriteFile(m_File, text);
        return ReadScript(m_File);
    }
    // The process id keeps test processes that run at the same time from overwriting each other's
    // script.
    std::filesystem::path m_File =
        std::filesystem::temp_directory_path() / ("medvale-script-" + std::to_string(getpid()));
};

TEST_F(Scripts, LinesAreDueInTheOrderOfTimeFromTheLastWait) {
    Script script = Read(
        "at 2 back # a comment\n\nat 1 dump \"a  b\" c\nuntil log \"state changed\" 10\nat 0.5 tap Bed 2/Pillow\n");
    // The "until" line closes the first part and becomes its barrier; what follows belongs to a
    // second part with times of its own.
    ASSERT_EQ(script.parts.size(), 2u);
    const auto& lines = script.parts[0].lines;
    EXPECT_EQ(lines[0].words, (std::vector<std::string>{"dump", "a  b", "c"}));
    EXPECT_EQ(lines[0].frame, 60);
    EXPECT_EQ(lines[1].place, m_File.string() + ":1: ");
    EXPECT_EQ(script.parts[0].barrier->frame, 600);
    EXPECT_EQ(script.parts[1].lines[0].words, (std::vector<std::string>{"tap", "Bed", "2/Pillow"}));
}

TEST_F(Scripts, AnErrorIsReportedWithItsLine) {
    for (auto [text, message] : {
             std::pair{"\nat 1 dance", ":2: unknown command dance"},
             std::pair{"at soon back", ":1: expected seconds, not soon"},
             std::pair{"dance Ball", ":1: expected a command"},
             std::pair{"until active 3", ":1: expected a command"},
             std::pair{"until happy Otto 3", ":1: unknown condition happy"},
             std::pair{"include nothing", ":1: can't read nothing.steps"},
             std::pair{"at 1 tap $1", ":1: no argument was given for $1"},
             std::pair{"at 1 dump \"a", ":1: a quote isn't closed"},
         }) {
        try {
            Read(text);
            ADD_FAILURE() << text;
        } catch (const FormatError& error) {
            EXPECT_NE(std::string(error.what()).find(message), std::string::npos) << error.what();
        }
    }
}

// Finger 0 glides for 6 frames, then rests while a tap takes the next free finger.
TEST_F(Scripts, AFingerGlidesInAStraightLineAndATapTakesAFreeOne) {
    // A move's time is that of its arrival: 0.1 seconds is frame 6, so the way of (60, 120) is
    // covered in steps of (10, 20). The "up" is due long after the 20 frames, so finger 0 stays
    // down.
    ScriptRun run(Read("at 0 down 0 100 100\nat 0.1 move 0 160 220\nat 0.2 tap 5 5\nat 9 up 0"), {});
    Touches::Clear();
    std::vector<Vector2> way;
    std::string taps;
    for (int frame = 0; frame < 20; frame++) {
        run.BeforeFrame();
        Touches::TakeFrame();
        run.AfterFrame();
        way.push_back(Touches::Now()[0].position);
        taps += std::to_string(Touches::Now().size());
    }
    for (int frame = 0; frame <= 6; frame++)
        EXPECT_EQ(way[static_cast<size_t>(frame)], Vector2(100, 100) + Vector2(10, 20) * static_cast<float>(frame));
    EXPECT_EQ(way.back(), Vector2(160, 220));
    // The tap is due at 0.2 seconds, frame 12, and its finger is down through frame 18; frame 19
    // has finger 0 alone again.
    EXPECT_EQ(taps, "11111111111122222221");
}

TEST_F(Scripts, APictureIsTakenBeforeTheNextCommandActs) {
    std::string order;
    ScriptCommands::Add("act", [&order](const ScriptCommands::Words&) { order += "act "; });
    auto look = [&order](const ScriptCommands::Words&) { order += "look "; };
    ScriptCommands::Add("look", look, ScriptCommands::When::AfterFrame);
    // All four commands are due in frame 0, but a look waits for AfterFrame and holds back the act
    // behind it. The second pair therefore moves to frame 1, and frame 2 has nothing to do.
    ScriptRun run(Read("at 0 act\nat 0 look\nat 0 act\nat 0 look\nat 9 back"), {});
    for (int frame = 0; frame < 3; frame++) {
        run.BeforeFrame();
        order += "frame ";
        run.AfterFrame();
    }
    EXPECT_EQ(order, "act frame look act frame look frame ");
}

TEST_F(Scripts, AWaitForTheLogBeginsAfterTheLineThatEndedTheLastOne) {
    int arrived = 0;
    ScriptCommands::Add("arrive", [&arrived](const ScriptCommands::Words&) { arrived++; });
    // In the first row "two" follows the line that ended the first wait, so both waits end within
    // one BeforeFrame. In the second row "two" came too early to count, and the script stays at
    // its second wait.
    for (auto [first, second, expected] : {std::tuple{"one", "two", 1}, std::tuple{"two", "one", 0}}) {
        arrived = 0;
        ScriptRun run(Read("until log one 1\nuntil log two 1\nat 0 arrive\nat 9 back"), {});
        Console::Write(Severity::Info, first);
        Console::Write(Severity::Info, second);
        run.BeforeFrame();
        EXPECT_EQ(arrived, expected) << first << ", " << second;
    }
}

} // namespace engine
