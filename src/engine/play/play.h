#pragma once

#include <filesystem>
#include <string>

namespace engine {

struct Program {
    std::string version;
    std::filesystem::path content; // used if there is none beside the program or installed with it
    std::string firstScene;
    std::string icon; // the window's: a picture's path in the content
};

// The whole life of the program: reads the command line, opens what is needed, runs the game for a child or a script
// until it quits, and ends everything. Returns the exit code. Components that data names are registered before.
int Play(const Program& program, int argc, const char* const* argv);

} // namespace engine
