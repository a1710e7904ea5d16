#pragma once

#include "engine/basics/console.h"
#include "engine/play/script.h"
#include "engine/play/script_commands.h"

#include <string>
#include <vector>

namespace engine {

// Runs one script, and judges the run by the lines logged since its construction.
class ScriptRun {
public:
    // `lastCommands` run after the script's last line.
    ScriptRun(Script script, const std::vector<std::string>& lastCommands);
    ~ScriptRun() { m_Gesture.Stop(); }

    // Call these around each frame. They quit the game after the last line or a fault.
    void BeforeFrame();
    void AfterFrame();
    // Returns what went wrong. Call it after the game has ended.
    std::vector<std::string> Faults() const;

private:
    void PassBarriers();
    bool GestureHasFinished(const Script::Line& line);
    bool WaitIsOver(const Script::Line& line);
    ScriptCommands::Finding FindInLog(const std::string& text, bool peek);
    void Fail(const Script::Line& line, const std::string& reason);
    void DoDueLines();
    void Do(const Script::Line& line);
    bool AtEnd() const { return m_Part + 1 == m_Script.parts.size() && m_Next == Part().lines.size(); }
    const Script::Part& Part() const { return m_Script.parts[m_Part]; }

    Script m_Script;
    ConsoleRecord m_Console;
    size_t m_Part = 0, m_Next = 0; // the next line to run
    int m_Frame = 0;               // since the part began
    int m_Waited = 0;              // frames, at its barrier
    size_t m_LogRead = 0;          // lines that an `until log` need not look at again
    RoutineHandle m_Gesture;
    bool m_GestureFinished = false;
    std::vector<const Script::Line*> m_AfterFrame;
    std::vector<std::string> m_Faults;
};

// Adds the commands that need no game: fingers, system events, screenshots and dumps.
void AddEngineCommands();

} // namespace engine
