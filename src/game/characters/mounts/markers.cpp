#include "game/characters/mounts/markers.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

namespace game {

FIELDS(FaceMarker, Component, Type)
FIELDS(MouthMarker, Component, Type)
FIELDS(HatMarker, Component, Type)
FIELDS(EarMarker, Component, Type)

COMPONENTS(FaceMarker, MouthMarker, HatMarker, HatBackMarker, EarMarker)

} // namespace game
