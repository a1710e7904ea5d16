#pragma once

#include <string>

namespace game {

// A saved world laid out for people: an object or a state on each line, so that a change shows as few lines.
std::string PrettyDocument(const std::string& document);

} // namespace game
