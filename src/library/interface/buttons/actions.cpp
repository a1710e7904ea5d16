/*
 * Runs actions set up in data one after another, skipping null entries, and plays interface sounds
 * on temporary objects that a delay destroys.
 */
#include "library/interface/buttons/actions.h"

#include "engine/objects/world.h"
#include "engine/records/data_class.h"
#include "engine/sound/sound_source.h"
#include "library/futures/async.h"

namespace library {

FIELDS(ActionArray, Data, _actions)
FIELDS(IAction::PlayUiSound, Data, _audioClip, _volume)

namespace {

constexpr float LingerSeconds = 1; // after the sound has ended
constexpr float MinPitch = 0.05f;

} // namespace

void ActionArray::Run() {
    for (const auto& action : _actions)
        if (action) action->Run();
}

void IAction::PlayUiSound::PlayUiSoundStatic(const Ref<SoundClip>& clip, float volume, float pitch) {
    if (!clip) return;
    SceneObject& object = World::Create(clip->Name());
    World::KeepAcrossScenes(object);
    auto& source = object.Add<SoundSource>();
    source.m_Clip = clip;
    source.m_Volume = volume;
    source.m_Pitch = pitch;
    source.m_Placement = 0;
    source.Play();
    // A 3 s clip at pitch 2 gets 3 / 2 + 1 = 2.5 s. The lower bound keeps a pitch of 0 from
    // dividing by zero.
    float seconds = clip->Length() / std::max(pitch, MinPitch) + LingerSeconds;
    // The delay runs on the source, so it ends with the object if something else destroys that
    // first.
    ASync::WithDelay(
        seconds, [object = Ref(&object)] { World::Destroy(object); }, &source);
}

RECORDS(ActionArray, IAction::PlayUiSound)

} // namespace library
