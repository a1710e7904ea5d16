#pragma once

#include "game/world/selection/object_to_gui.h"

namespace game {

class DataCharacterPrimitive;

// Marks an object as a character: a person, an animal, a germ. Seats accept nothing else.
class CharacterBase : public ObjectToGuiWithVars {
public:
    DataCharacterPrimitive* Parameters() const; // null without settings of that class
};

} // namespace game
