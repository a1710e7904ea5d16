/*
 * Turns the bin's events into lid clips and timed sounds. The base class tracks what is carried
 * over the bin and calls Open and Close, while a tap and a drop arrive through ActionDown and
 * Snap. A tap gives way to a clip that is still playing, whereas the other three cut in and fade
 * to their own clip.
 */
#include "hospital/bins/rubish_bin.h"

#include "engine/motion/clip_player.h"
#include "engine/objects/component_class.h"
#include "services/sound/audio_element.h"

namespace hospital {
namespace {

// Seconds until the lid moves in the clips "Clicked" and "CloseWithTrash".
constexpr float TapOpenSeconds = 0.1f, TapCloseSeconds = 0.9f, TrashCloseSeconds = 0.5f;

} // namespace

FIELDS(RubishBin, TrashCan, m_Animation, m_OpenSoundPlayer, m_CloseSoundPlayer, m_TrashSoundPlayer)

void RubishBin::PostLoad() {
    TrashCan::PostLoad();
    m_Contacts.Create(Host());
}

void RubishBin::ActionDown(Vector3 mousePosition, int index) {
    TrashCan::ActionDown(mousePosition, index);
    // A tap during a running clip starts neither clip nor sounds, so it can't break off an opening
    // or closing lid.
    if (m_Animation->IsPlaying()) return;
    m_Animation->Stop();
    m_Animation->Play("Clicked");
    PlaySound(m_OpenSoundPlayer, TapOpenSeconds);
    PlaySound(m_CloseSoundPlayer, TapCloseSeconds);
}

void RubishBin::Snap(Snapper& snapper) {
    // The base Snap takes the object off the target list without calling Close, so the closing
    // clip has to start here.
    FadeLidTo("CloseWithTrash");
    m_CloseSoundPlayer.Stop(); // letting go has just begun to close the lid
    PlaySound(m_TrashSoundPlayer);
    PlaySound(m_CloseSoundPlayer, TrashCloseSeconds);
    TrashCan::Snap(snapper);
}

void RubishBin::Open() {
    FadeLidTo("Open");
    PlaySound(m_OpenSoundPlayer);
}

void RubishBin::Close() {
    FadeLidTo("Close");
    PlaySound(m_CloseSoundPlayer);
}

void RubishBin::FadeLidTo(const std::string& clip) {
    m_Animation->Stop();
    m_Animation->CrossFade(clip);
}

void RubishBin::PlaySound(AudioPlayer& player, float delaySeconds) {
    if (auto sound = player.Play(GetSnapTransform(0))) sound->SetParameter(std::make_shared<Audio_Delay>(delaySeconds));
}

COMPONENTS(RubishBin)

} // namespace hospital
