#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// A script plays the game like a child who is always the same:
//
//     # finger 0 goes down on the ball, glides away and lifts
//     at 2.5 down 0 Ball
//     at 3.0 move 0 700 300
//     at 3.0 up 0
//     until active Floors/Floor1 10
//     at 0.5 tap Ball
//     expect error "no such template"
//
// Times are seconds from the last `until`, or from the start, and needn't be in order.
struct Script {
    static constexpr int FramesPerSecond = 60;

    struct Line {
        int number = 0; // in the file
        int frame = 0;  // when it is due; for an `until`, how long it waits at most
        std::vector<std::string> words;
    };
    // What happens up to an `until`, in the order of time.
    struct Part {
        std::vector<Line> lines;
        std::optional<Line> until; // none after the last part
    };
    std::string file;
    std::vector<Part> parts;
    std::vector<Line> expectedErrors; // their only word is a text that the error holds
};

// Throws FormatError with the line it can't read.
Script ReadScript(const std::filesystem::path& file);

} // namespace engine
