#include "hospital/props/penguin_fridge.h"

#include "engine/objects/component_class.h"
#include "library/core/motion/animation_exts.h"

namespace hospital {

FIELDS(PenguinFridge, DoorsWithObjectCollidersDisabling, m_FrostActive, m_FrostIdle, m_SteamSoundPlayer)

void PenguinFridge::SetOn(bool on, bool silent) {
    DoorsWithObjectCollidersDisabling::SetOn(on, silent);
    Misc::EnableEmission(*m_FrostIdle, on);
    // A load or a floor switch only shows a door that was open already.
    if (!on || silent) return;
    m_FrostActive->Stop();
    m_FrostActive->Play();
    m_SteamSoundPlayer.Play(&Host());
}

COMPONENTS(PenguinFridge)

} // namespace hospital
