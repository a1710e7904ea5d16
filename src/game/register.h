#pragma once

namespace game {

// Makes the game's components, records and script commands known by name.
void RegisterGame();

} // namespace game
