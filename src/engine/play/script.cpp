/*
 * Parses a play script into parts, each a list of timed commands that ends at a barrier. Every
 * line is split into words, has its include arguments filled in, and is then sorted by its first
 * word into a command, a condition, a gesture, an expected error or an include. Included files are
 * read in place into the same Script, so their commands join the current part and their barriers
 * end it. Names are checked against ScriptCommands while reading, so commands, gestures and
 * conditions must be registered beforehand.
 */
#include "engine/play/script.h"

#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "engine/play/script_commands.h"

#include <charconv>
#include <sstream>

namespace engine {

namespace {

using Words = ScriptCommands::Words;
constexpr int MaxNestedIncludes = 16;

// Splits at spaces, keeping text in double or single quotes together.
std::vector<std::string> Split(const std::string& line) {
    // Quotes and # are special only at the start of a word: O'Neil and a#b are ordinary words, and
    // "#1" in quotes isn't a comment. A pair of quotes with nothing between them gives an empty
    // word.
    std::vector<std::string> words;
    for (size_t at = 0; (at = line.find_first_not_of(" \t\r", at)) != std::string::npos;) {
        if (line[at] == '#') break;
        bool quoted = line[at] == '"' || line[at] == '\'';
        size_t end = quoted ? line.find(line[at], at + 1) : line.find_first_of(" \t\r", at + 1);
        if (quoted && end == std::string::npos) throw FormatError("a quote isn't closed");
        // `quoted` counts as 0 or 1 here, which drops the opening quote from the start and from
        // the length. The next line uses it to step over the closing one.
        words.push_back(line.substr(at + quoted, end == std::string::npos ? end : end - at - quoted));
        at = end == std::string::npos ? line.size() : end + quoted;
    }
    return words;
}

// Rounds to the nearest frame: 2.5 seconds are 150 frames, and 0.01 becomes 1. Text after the
// number, as in "2s", is an error, and the upper limit keeps the result within an int.
int Frames(const std::string& seconds) {
    double number = 0;
    auto [end, error] = std::from_chars(seconds.data(), seconds.data() + seconds.size(), number);
    if (error != std::errc() || *end || number < 0 || number > 1e6)
        throw FormatError("expected seconds, not " + seconds);
    return static_cast<int>(std::lround(number * Script::FramesPerSecond));
}

// Replaces $1 to $9 by the arguments of the include.
void Substitute(Words& words, const Words& arguments) {
    for (std::string& word : words) {
        // Runs after the splitting, so an argument with spaces stays one word. Only one digit is
        // read: $12 is the first argument followed by a 2. For $0 the index wraps round to a huge
        // value and is refused like a missing argument.
        for (size_t at = 0; (at = word.find('$', at)) != std::string::npos;) {
            if (!std::isdigit(static_cast<unsigned char>(word[at + 1]))) { // as in JSON's "$type"
                at++;
                continue;
            }
            auto index = static_cast<size_t>(word[at + 1] - '1');
            if (index >= arguments.size()) throw FormatError("no argument was given for " + word.substr(at, 2));
            word.replace(at, 2, arguments[index]);
            // Steps over the inserted text, so a $ within an argument isn't replaced again.
            at += arguments[index].size();
        }
    }
}

class ScriptReader {
public:
    ScriptReader(Script& script, std::filesystem::path sharedFolder)
        : m_Script(script)
        , m_SharedFolder(std::move(sharedFolder)) {}

    void ReadLines(const std::filesystem::path& file, const Words& arguments, const std::string& includedFrom) {
        auto text = ReadFile(file);
        if (!text) throw FormatError("can't read " + file.string());
        std::istringstream lines(*text);
        int number = 0;
        for (std::string line; std::getline(lines, line);) {
            std::string place = file.string() + ":" + std::to_string(++number) + ": ";
            try {
                Words words = Split(line);
                Substitute(words, arguments);
                if (!words.empty()) ReadLine({.place = includedFrom + place, .words = std::move(words)}, file);
            } catch (const FormatError& error) {
                // Each enclosing include adds its own place as the error passes through, so the
                // message leads from the outermost file to the faulty line. That is why only
                // `place` is added here, without `includedFrom`.
                throw FormatError(place + error.what());
            }
        }
    }

private:
    using enum Script::Barrier::Kind;

    // The order of the branches matters: "expect error TEXT" must be tried before the general
    // "expect", which would take "error" for a condition's name. For "until active Cup 5", the
    // frame becomes 300 and the words that remain are "active Cup".
    void ReadLine(Script::Line line, const std::filesystem::path& file) {
        Words& words = line.words;
        std::string first = words[0];
        if (first == "at" && words.size() > 2) {
            line.frame = Frames(words[1]);
            AddCommand(WithoutFirst(std::move(line), 2));
        } else if (first == "until" && words.size() > 3) {
            line.frame = Frames(words.back());
            words.pop_back();
            AddCondition(WithoutFirst(std::move(line), 1));
        } else if (first == "expect" && words.size() == 3 && words[1] == "error") {
            m_Script.expectedErrors.push_back(WithoutFirst(std::move(line), 2));
        } else if (first == "expect" && words.size() > 2) {
            AddCondition(WithoutFirst(std::move(line), 1));
        } else if (first == "include" && words.size() > 1) {
            Include(line, file.parent_path());
        } else if (ScriptCommands::FindGesture(first)) {
            AddBarrier({std::move(line), Gesture});
        } else if (ScriptCommands::Find(first)) {
            // A command without a time is due with the latest command before it in its part. After
            // "at 2" and "at 1" it gets frame 120, and the stable sort in ReadScript keeps it
            // behind both.
            for (const Script::Line& earlier : Part().lines) line.frame = std::max(line.frame, earlier.frame);
            AddCommand(std::move(line));
        } else {
            throw FormatError("expected a command, a gesture, \"at SECONDS COMMAND\", \"until CONDITION SECONDS\", "
                              "\"expect CONDITION\" or \"include NAME\"");
        }
    }

    void Include(const Script::Line& line, const std::filesystem::path& folder) {
        std::string name = line.words[1] + ".steps";
        // A cycle is noticed by its depth, not by comparing files: the seventeenth include within
        // another stops the reading.
        if (++m_Depth > MaxNestedIncludes) throw FormatError(name + " includes itself");
        // A file beside the including one hides a shared file of the same name.
        auto file = std::filesystem::exists(folder / name) ? folder / name : m_SharedFolder / name;
        ReadLines(file, {line.words.begin() + 2, line.words.end()}, line.place);
        m_Depth--;
    }

    void AddCommand(Script::Line line) {
        if (!ScriptCommands::Find(line.words[0])) throw FormatError("unknown command " + line.words[0]);
        Part().lines.push_back(std::move(line));
    }

    void AddCondition(Script::Line line) {
        // ReadLine lets a condition through only with at least two words, so there is a name after
        // "not". "log" is accepted here although it needs no entry in the table.
        const std::string& name = line.words[line.words[0] == "not" ? 1 : 0];
        if (name != "log" && !ScriptCommands::FindCondition(name)) throw FormatError("unknown condition " + name);
        AddBarrier({std::move(line), Condition});
    }

    // Closes the current part and opens an empty one. So there is always a last part without a
    // barrier for Part() to return, and times after a barrier are compared only with each other.
    void AddBarrier(Script::Barrier barrier) {
        Part().barrier = std::move(barrier);
        m_Script.parts.emplace_back();
    }

    static Script::Line WithoutFirst(Script::Line line, int count) {
        line.words.erase(line.words.begin(), line.words.begin() + count);
        return line;
    }
    Script::Part& Part() { return m_Script.parts.back(); }

    Script& m_Script;
    std::filesystem::path m_SharedFolder;
    int m_Depth = 0;
};

} // namespace

Script ReadScript(const std::filesystem::path& file, const std::filesystem::path& sharedFolder) {
    Script script{.file = file.string(), .parts = std::vector<Script::Part>(1), .expectedErrors = {}};
    ScriptReader(script, sharedFolder).ReadLines(file, {}, {});
    // Sorting waits until everything is read, as an include may add earlier commands to a part.
    // Commands of the same frame keep the order in which they were read.
    for (auto& part : script.parts) std::ranges::stable_sort(part.lines, {}, &Script::Line::frame);
    return script;
}

} // namespace engine
