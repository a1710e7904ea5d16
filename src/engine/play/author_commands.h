#pragma once

namespace engine {

// Adds the script commands that stand in for an editor: `edit`, `call` and `outlines`.
void AddAuthorCommands();

} // namespace engine
