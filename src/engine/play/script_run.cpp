/*
 * Plays a script part by part, on a clock that counts frames. `BeforeFrame` passes any barriers
 * that are over, moves the fingers and does the due lines; `AfterFrame` does the lines that need
 * the finished frame, advances the clock and quits at the end. An exception from a line or barrier
 * becomes a fault, which also quits. `Faults` adds what the console recorded. The commands that a
 * script uses must be registered before it runs, as by `AddEngineCommands`.
 */
#include "engine/play/script_run.h"

#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "engine/drawing/take_picture.h"
#include "engine/interface/outlines.h"
#include "engine/objects/world.h"
#include "engine/play/application.h"
#include "engine/play/author_commands.h"
#include "engine/play/dump.h"
#include "engine/play/places.h"
#include "engine/play/script_commands.h"
#include "engine/play/script_conditions.h"
#include "engine/play/script_hand.h"
#include "engine/touch/touches.h"
#include "engine/window/screen.h"

namespace engine {

// Counted in frames: 600 seconds of script time.
static constexpr int LongestGesture = 600 * Script::FramesPerSecond;

ScriptRun::ScriptRun(Script script, const std::vector<std::string>& lastCommands)
    : m_Script(std::move(script)) {
    // The commands share the last line's frame, so they fall due with it and run after it in their
    // given order. They are added before the run because `m_AfterFrame` points into these lines,
    // and growing the list later could move them.
    auto& lines = m_Script.parts.back().lines;
    int end = lines.empty() ? 0 : lines.back().frame;
    for (const std::string& command : lastCommands)
        lines.push_back({.place = "--" + command + ": ", .frame = end, .words = {command}});
}

void ScriptRun::BeforeFrame() {
    // Barriers come first, so that lines at frame 0 of the next part still run in this frame. The
    // fingers see only lines from `m_Next` on, so a `move` that is done no longer draws them.
    PassBarriers();
    ScriptHand::Step(std::span(Part().lines).subspan(m_Next), m_Frame);
    DoDueLines();
}

void ScriptRun::DoDueLines() {
    const auto& lines = Part().lines;
    // Lines held back in an earlier frame are still due, hence `<=`. With a `shot` and a `tap`
    // both at frame 5, the shot is queued and the tap waits for frame 6. Once a line has made the
    // game quit, the rest stay undone.
    for (; m_Next < lines.size() && lines[m_Next].frame <= m_Frame && !Application::Quitting(); m_Next++) {
        const Script::Line& line = lines[m_Next];
        if (ScriptCommands::Find(line.words[0])->when == ScriptCommands::When::AfterFrame)
            m_AfterFrame.push_back(&line);
        else if (m_AfterFrame.empty())
            Do(line);
        else
            return; // until the next frame, or it would change what those commands see
    }
}

void ScriptRun::AfterFrame() {
    for (const Script::Line* line : std::exchange(m_AfterFrame, {})) Do(*line);
    m_Frame++;
    // A tap on the last line still gets its frames on the screen before the game quits.
    if (AtEnd() && ScriptHand::AtRest()) Application::Quit();
}

void ScriptRun::Do(const Script::Line& line) {
    try {
        ScriptCommands::Find(line.words[0])->act({line.words.begin() + 1, line.words.end()});
    } catch (const std::exception& error) {
        Fail(line, error.what());
    }
}

void ScriptRun::Fail(const Script::Line& line, const std::string& reason) {
    m_Faults.push_back(line.place + reason);
    Application::Quit();
}

// The next part's times begin in the frame in which the barrier is passed.
void ScriptRun::PassBarriers() {
    // A loop, since several barriers may be passed in one frame. A barrier is looked at only when
    // its part's lines are all done, and no longer after a fault.
    while (Part().barrier && m_Next == Part().lines.size() && m_Faults.empty()) {
        const Script::Barrier& barrier = *Part().barrier;
        try {
            bool isGesture = barrier.kind == Script::Barrier::Kind::Gesture;
            if (!(isGesture ? GestureHasFinished(barrier) : WaitIsOver(barrier))) return;
        } catch (const std::exception& error) {
            return Fail(barrier, error.what());
        }
        m_Part++;
        m_Next = 0;
        m_Frame = 0;
        m_Waited = 0;
    }
}

// Sets the flag only if the gesture comes to its end; an exception leaves it false, which is how
// the caller tells the two apart. The flag lies in the ScriptRun, so the routine must be stopped
// before that is destroyed.
static Routine RunToEnd(Routine gesture, bool* finished) {
    co_yield std::move(gesture);
    *finished = true;
}

bool ScriptRun::GestureHasFinished(const Script::Line& line) {
    // The first call at a barrier starts the gesture, and later calls only check on it. The flag
    // may still be true from the gesture before.
    if (m_Waited++ == 0) {
        m_GestureFinished = false;
        const auto& gesture = *ScriptCommands::FindGesture(line.words[0]);
        m_Gesture =
            Routines::StartFree(RunToEnd(gesture({line.words.begin() + 1, line.words.end()}), &m_GestureFinished));
    }
    // An exception that ends a routine is logged, and reported with the other faults.
    if (!m_GestureFinished && !m_Gesture.Running()) throw Exception("failed: " + Joined(line.words));
    if (m_Waited > LongestGesture && !m_GestureFinished) throw Exception("never finished: " + Joined(line.words));
    return m_GestureFinished;
}

bool ScriptRun::WaitIsOver(const Script::Line& line) {
    bool negated = line.words[0] == "not";
    // Adding the bool skips the word "not": "not exists Ball" gives the name "exists" and the
    // argument "Ball".
    auto name = line.words.begin() + negated;
    ScriptCommands::Words arguments(name + 1, line.words.end());
    // `log` is handled here because it needs this run's console and reading position. Negated, it
    // only peeks, so a line that it finds stays available to a later wait.
    ScriptCommands::Finding finding =
        *name == "log" ? FindInLog(Joined(arguments), negated) : (*ScriptCommands::FindCondition(*name))(arguments);
    // An empty `holds` means undecided, which satisfies neither the condition nor its negation.
    if (finding.holds && *finding.holds != negated) return true;
    // A barrier's `frame` is the number of frames it may wait. With 3, the first three failed
    // checks return false and the fourth throws; with 0, the first one throws.
    if (m_Waited++ < line.frame) return false;
    throw Exception((line.frame > 0 ? "timed out waiting for: " : "expected: ") + Joined(line.words) +
                    (finding.seen.empty() ? "" : " (" + finding.seen + ")"));
}

// Searches the lines after the one that the last search found.
ScriptCommands::Finding ScriptRun::FindInLog(const std::string& text, bool peek) {
    const auto& lines = m_Console.Lines();
    for (size_t i = m_LogRead; i < lines.size(); i++) {
        if (lines[i].text.find(text) == std::string::npos) continue;
        if (!peek) m_LogRead = i + 1;
        return {true, lines[i].text};
    }
    return {false, {}};
}

std::vector<std::string> ScriptRun::Faults() const {
    std::vector<std::string> faults = m_Faults;
    // A fault ends the game early by itself, so the early end is reported only when nothing else
    // explains it.
    if (faults.empty() && !AtEnd()) faults.push_back(m_Script.file + ": the game ended before the script");
    for (const Script::Line& expected : m_Script.expectedErrors)
        if (!m_Console.Count(expected.words[0], Severity::Error))
            faults.push_back(expected.place + "expected an error with: " + expected.words[0]);
    for (const Console::Line& line : m_Console.Lines()) {
        auto isThis = [&line](const Script::Line& expected) {
            return line.text.find(expected.words[0]) != std::string::npos;
        };
        // One expected text excuses every error that contains it. Lines below Error are ignored.
        if (line.severity >= Severity::Error && std::ranges::none_of(m_Script.expectedErrors, isThis))
            faults.push_back("unexpected error: " + line.text);
    }
    return faults;
}

static void NameObject(const ScriptCommands::Words& words) {
    if (words.size() < 2) throw ArgumentError("expected: name ALIAS OBJECT");
    SetAlias(words[0], RequireObject(Joined({words.begin() + 1, words.end()})));
}

void AddEngineCommands() {
    using Words = ScriptCommands::Words;
    using enum ScriptCommands::When;
    auto shoot = [](const Words& words) {
        WriteFile(Joined(words), TakePicture().ToPng());
        // Outlines last for one shot; the next has them only if they are shown again.
        Outlines::Show(false);
    };
    auto dump = [](const Words& words) { WriteFile(Joined(words), DumpWorld()); };
    ScriptHand::AddCommands();
    AddEngineConditions();
    AddAuthorCommands();
    // As a gesture, `wait` holds the script at a barrier, and the next part's frames count from
    // its end.
    ScriptCommands::AddGesture("wait", [](const Words& words) { return WaitSeconds(ReadNumber(Joined(words))); });
    ScriptCommands::Add("name", NameObject);
    ScriptCommands::Add("pause", [](const Words&) { World::NotifyPause(true); });
    ScriptCommands::Add("resume", [](const Words&) { World::NotifyPause(false); });
    ScriptCommands::Add("unfocus", [](const Words&) { World::NotifyFocus(false); });
    ScriptCommands::Add("focus", [](const Words&) { World::NotifyFocus(true); });
    ScriptCommands::Add("resize", [](const Words& words) {
        if (words.size() != 2) throw ArgumentError("expected: resize WIDTH HEIGHT");
        // The casts drop any fraction: 1080.9 becomes 1080.
        Screen::SetSize(static_cast<int>(ReadNumber(words[0])), static_cast<int>(ReadNumber(words[1])));
    });
    ScriptCommands::Add("key", [](const Words& words) {
        if (words.size() != 1 || words[0].size() != 1 || !std::isalnum(static_cast<unsigned char>(words[0][0])))
            throw ArgumentError("expected: key LETTER or key DIGIT");
        // Letters are sent as capitals, so "key a" and "key A" press the same key.
        Touches::PressKey(static_cast<char>(std::toupper(words[0][0])));
    });
    ScriptCommands::Add("back", [](const Words&) { Touches::PressKey(Touches::BackKey); });
    ScriptCommands::Add("quit", [](const Words&) { Application::Quit(); });
    ScriptCommands::Add("shot", shoot, AfterFrame);
    ScriptCommands::Add("dump", dump, AfterFrame);
}

} // namespace engine
