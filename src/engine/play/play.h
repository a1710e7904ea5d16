#pragma once

#include <filesystem>
#include <string>

namespace engine {

struct Program {
    std::string version;
    std::filesystem::path content; // fallback if there is none next to the program or installed with it
    std::string firstScene;
    std::string icon; // the window's icon: a picture's path in the content
};

// Runs the whole program: parses the command line, opens the subsystems, runs the game for a player or a script until
// it quits, and shuts down. Returns the exit code. Register the components that data names first.
int Play(const Program& program, int argc, const char* const* argv);

} // namespace engine
