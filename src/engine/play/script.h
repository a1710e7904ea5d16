#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// A play script, as read from its file. docs/scripts.md describes the language.
struct Script {
    static constexpr int FramesPerSecond = 60;

    struct Line {
        std::string place; // "file:line", after those of the enclosing includes
        int frame = 0;     // when a command is due; for a condition, its timeout
        std::vector<std::string> words;
    };
    // A line that blocks the script: until its condition holds, or until its gesture has finished.
    struct Barrier : Line {
        enum class Kind { Condition, Gesture } kind;
    };
    // The commands up to a barrier, sorted by time.
    struct Part {
        std::vector<Line> lines;
        std::optional<Barrier> barrier; // nullopt in the last part
    };
    std::string file;
    std::vector<Part> parts;
    std::vector<Line> expectedErrors; // their only word is a text that the error contains
};

// Reads the file and its includes, which are next to the including file or in `sharedFolder`. Throws FormatError with
// the line that it can't parse.
Script ReadScript(const std::filesystem::path& file, const std::filesystem::path& sharedFolder = {});

} // namespace engine
