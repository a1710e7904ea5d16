#pragma once

namespace game {

// Lets scripts furnish the hospital: "clear" takes all movable things away, "put Ball 3.2 1.0" makes one from its template
// at a place in the world and lets it fall; `--write-default-save` makes what then lies there the beginning of a new world.
void RegisterFurnishing();

} // namespace game
