/*
 * Holds the program's version text and its quit flag. `Quit` only raises the flag, and nothing
 * here lowers it again.
 */
#include "engine/play/application.h"

#include <utility>

namespace engine {

static std::string g_Version;
static bool g_Quitting = false;

const std::string& Application::Version() { return g_Version; }
void Application::SetVersion(std::string version) { g_Version = std::move(version); }
void Application::Quit() { g_Quitting = true; }
bool Application::Quitting() { return g_Quitting; }

} // namespace engine
