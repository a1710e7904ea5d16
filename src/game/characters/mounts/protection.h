#pragma once

#include "game/characters/body/object_properties.h"
#include "game/characters/health/mask_marker.h"
#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/mount.h"

namespace game {

inline bool IsProtective(const Mount& item) { return item.Get<MaskMarker>() != nullptr; }

// Sets a protection flag on the character that owns `trigger`.
template <class Flag>
void SetProtection(const CharacterTrigger& trigger, bool on) {
    Misc::Run<ObjectProperties>(trigger.GetParentObject(),
                                [on](ObjectProperties& flags) { flags.Get<Flag>().SetOn(on); });
}

} // namespace game
