#pragma once

#include "engine/motion/particles.h"
#include "game/abilities/switches/doors.h"

namespace hospital {

// The fridge's door: it lets out a cloud of frost when it opens, and a thin mist while it stays open.
class PenguinFridge final : public DoorsWithObjectCollidersDisabling {
public:
    void SetOn(bool on, bool silent) override;
    void Fields(FieldList&) override;

private:
    Ref<Particles> m_FrostActive, m_FrostIdle;
    AudioPlayer m_SteamSoundPlayer;
};

} // namespace hospital
