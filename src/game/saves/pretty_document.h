#pragma once

#include <string>

namespace game {

// Formats a saved world for people: one object or state per line, so that diffs are small.
std::string PrettyDocument(const std::string& document);

} // namespace game
