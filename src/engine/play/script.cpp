#include "engine/play/script.h"

#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "engine/play/script_commands.h"

#include <charconv>
#include <sstream>

namespace engine {

namespace {

// Split at blanks; what stands in quotes stays together.
std::vector<std::string> Split(const std::string& line) {
    std::vector<std::string> words;
    for (size_t at = 0; (at = line.find_first_not_of(" \t\r", at)) != std::string::npos;) {
        if (line[at] == '#') break;
        bool quoted = line[at] == '"';
        size_t end = line.find_first_of(quoted ? "\"" : " \t\r", at + 1);
        if (quoted && end == std::string::npos) throw FormatError("a quote isn't closed");
        words.push_back(line.substr(at + quoted, end == std::string::npos ? end : end - at - quoted));
        at = end == std::string::npos ? line.size() : end + quoted;
    }
    return words;
}

int Frames(const std::string& seconds) {
    double number = 0;
    auto [end, error] = std::from_chars(seconds.data(), seconds.data() + seconds.size(), number);
    if (error != std::errc() || *end || number < 0 || number > 1e6)
        throw FormatError("expected seconds, not " + seconds);
    return static_cast<int>(std::lround(number * Script::FramesPerSecond));
}

void Read(Script& script, Script::Line line) {
    auto& words = line.words;
    if (words[0] == "at" && words.size() > 2) {
        if (!ScriptCommands::Find(words[2])) throw FormatError("unknown command " + words[2]);
        line.frame = Frames(words[1]);
        words.erase(words.begin(), words.begin() + 2);
        script.parts.back().lines.push_back(std::move(line));
    } else if (words[0] == "until" && words.size() > 3 && (words[1] == "active" || words[1] == "log")) {
        line.frame = Frames(words.back());
        words.pop_back();
        words.erase(words.begin());
        script.parts.back().until = std::move(line);
        script.parts.emplace_back();
    } else if (words[0] == "expect" && words.size() == 3 && words[1] == "error") {
        words.erase(words.begin(), words.begin() + 2);
        script.expectedErrors.push_back(std::move(line));
    } else {
        throw FormatError(
            "expected \"at SECONDS COMMAND\", \"until active OBJECT SECONDS\", \"until log TEXT SECONDS\" or "
            "\"expect error TEXT\"");
    }
}

} // namespace

Script ReadScript(const std::filesystem::path& file) {
    auto text = ReadFile(file);
    if (!text) throw FormatError("can't read " + file.string());
    Script script{.file = file.string(), .parts = std::vector<Script::Part>(1), .expectedErrors = {}};
    std::istringstream lines(*text);
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        number++;
        try {
            auto words = Split(line);
            if (!words.empty()) Read(script, {.number = number, .words = std::move(words)});
        } catch (const FormatError& error) {
            throw FormatError(script.file + ":" + std::to_string(number) + ": " + error.what());
        }
    }
    for (auto& part : script.parts) std::ranges::stable_sort(part.lines, {}, &Script::Line::frame);
    return script;
}

} // namespace engine
