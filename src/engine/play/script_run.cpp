#include "engine/play/script_run.h"

#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "engine/drawing/take_picture.h"
#include "engine/objects/world.h"
#include "engine/play/application.h"
#include "engine/play/dump.h"
#include "engine/play/places.h"
#include "engine/play/script_commands.h"
#include "engine/play/script_hand.h"
#include "engine/touch/touches.h"

namespace engine {

ScriptRun::ScriptRun(Script script, const std::vector<std::string>& lastCommands)
    : m_Script(std::move(script)) {
    auto& lines = m_Script.parts.back().lines;
    int end = lines.empty() ? 0 : lines.back().frame;
    for (const std::string& command : lastCommands) lines.push_back({.frame = end, .words = {command}});
}

void ScriptRun::BeforeFrame() {
    EndWait();
    ScriptHand::Step(std::span(Part().lines).subspan(m_Next), m_Frame);
    DoDueLines();
}

void ScriptRun::DoDueLines() {
    const auto& lines = Part().lines;
    for (; m_Next < lines.size() && lines[m_Next].frame <= m_Frame && !Application::Quitting(); m_Next++) {
        const Script::Line& line = lines[m_Next];
        if (ScriptCommands::Find(line.words[0])->when == ScriptCommands::When::AfterFrame)
            m_AfterFrame.push_back(&line);
        else
            Do(line);
    }
}

void ScriptRun::AfterFrame() {
    for (const Script::Line* line : std::exchange(m_AfterFrame, {})) Do(*line);
    m_Frame++;
    if (AtEnd() && ScriptHand::AtRest()) Application::Quit();
}

void ScriptRun::Do(const Script::Line& line) {
    try {
        ScriptCommands::Find(line.words[0])->act({line.words.begin() + 1, line.words.end()});
    } catch (const std::exception& error) {
        m_Faults.push_back(PlaceOf(line) + error.what());
        Application::Quit();
    }
}

// The next part's times begin in the frame in which the wait is over.
void ScriptRun::EndWait() {
    while (Part().until && m_Next == Part().lines.size()) {
        if (!WaitIsOver()) {
            if (m_Waited++ < Part().until->frame) return;
            m_Faults.push_back(PlaceOf(*Part().until) + "waited in vain for: " + Joined(Part().until->words));
            return Application::Quit();
        }
        m_Part++;
        m_Next = 0, m_Frame = 0, m_Waited = 0;
    }
}

bool ScriptRun::WaitIsOver() {
    const auto& words = Part().until->words;
    const auto& lines = m_Console.Lines();
    std::string what = Joined({words.begin() + 1, words.end()});
    if (words[0] == "active") {
        SceneObject* object = FindObject(what);
        if (!object || !object->Active()) return false;
        m_LogRead = lines.size();
        return true;
    }
    while (m_LogRead < lines.size()) // what the same frame has written after the line is left to the next wait
        if (lines[m_LogRead++].text.find(what) != std::string::npos) return true;
    return false;
}

std::vector<std::string> ScriptRun::Faults() const {
    std::vector<std::string> faults = m_Faults;
    if (faults.empty() && !AtEnd()) faults.push_back(m_Script.file + ": the game ended before the script");
    for (const Script::Line& expected : m_Script.expectedErrors)
        if (!m_Console.Count(expected.words[0], Severity::Error))
            faults.push_back(PlaceOf(expected) + "expected an error with: " + expected.words[0]);
    for (const Console::Line& line : m_Console.Lines()) {
        auto isThis = [&line](const Script::Line& expected) {
            return line.text.find(expected.words[0]) != std::string::npos;
        };
        if (line.severity >= Severity::Error && std::ranges::none_of(m_Script.expectedErrors, isThis))
            faults.push_back("unexpected error: " + line.text);
    }
    return faults;
}

void AddEngineCommands() {
    using Words = ScriptCommands::Words;
    using enum ScriptCommands::When;
    auto shoot = [](const Words& words) { WriteFile(Joined(words), TakePicture().ToPng()); };
    auto dump = [](const Words& words) { WriteFile(Joined(words), DumpWorld()); };
    ScriptHand::AddCommands();
    ScriptCommands::Add("pause", [](const Words&) { World::TellPause(true); });
    ScriptCommands::Add("resume", [](const Words&) { World::TellPause(false); });
    ScriptCommands::Add("unfocus", [](const Words&) { World::TellFocus(false); });
    ScriptCommands::Add("focus", [](const Words&) { World::TellFocus(true); });
    ScriptCommands::Add("back", [](const Words&) { Touches::PressKey(Touches::BackKey); });
    ScriptCommands::Add("quit", [](const Words&) { Application::Quit(); });
    ScriptCommands::Add("shot", shoot, AfterFrame);
    ScriptCommands::Add("dump", dump, AfterFrame);
}

} // namespace engine
