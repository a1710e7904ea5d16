#include "hospital/props/radio.h"

#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "library/core/motion/animation_exts.h"
#include "library/core/show_only.h"
#include "services/sound/audio_element.h"

namespace hospital {

FIELDS(Radio, ClickDragInteractableObject, m_AudioPlayer, m_Particles, m_Buttons, m_Animation, m_AnimationNames)
FIELDS(RadioSelectificator, SelectificatorBase, _radio)

void Radio::Click(Vector3) {
    if (m_Audio) m_Audio->Stop();
    m_Audio = m_AudioPlayer.Play(&Host());
    // The stations loop, but the sound of switching off is heard once.
    if (m_Audio && m_AudioPlayer.GetIndex() == OffIndex()) m_Audio->SetParameter(std::make_shared<Audio_Loop>(0.0f));
    ShowPosition();
}

void Radio::PlayIndex(int index) {
    bool playing = index >= 0 && index < OffIndex();
    ShowOnly(m_Buttons, index);
    Misc::EnableEmission(*m_Particles, playing);
    m_Animation->Stop();
    m_Animation->Play(m_AnimationNames.at(playing ? 1 : 0));
}

void Radio::ChangeAudio(bool isOn) {
    m_Muted = !isOn;
    m_AudioPlayer.Pause(m_Muted);
    ShowPosition();
}

COMPONENTS(Radio, RadioSelectificator)

} // namespace hospital
