/*
 * Translates playback options into setter calls on the controller, one call for each option.
 * Switches are turned into a bool here; other values are passed on unchanged.
 */
#include "services/sound/audio_parameters.h"

#include "engine/basics/errors.h"
#include "library/values/text.h"
#include "services/sound/audio_controller.h"

namespace services {

// `typeid(*this)` yields the dynamic type, so subclasses report their own name without an
// override.
std::string Audio_Parameter::GetParameterType() const { return ReadableName(typeid(*this)); }
// The layer is part of the name, so a Clip volume and a Master volume count as different types.
// `Audio_VolumeTime` inherits this.
std::string Audio_Volume::GetParameterType() const { return Audio_Parameter::GetParameterType() + ToText(VolumeType); }

void Audio_Pitch::Apply(AudioController& c) const { c.SetPitch(Value); }
void Audio_PauseStopTime::Apply(AudioController& c) const { c.SetStopPauseInterpolationTime(Value); }
void Audio_Delay::Apply(AudioController& c) const { c.SetDelay(Value); }
void Audio_DistancePrm::Apply(AudioController& c) const { c.SetDistancePrm(Value); }
void Audio_Loop::Apply(AudioController& c) const { c.SetLoop(Value > 0.5f); }
void Audio_Gui::Apply(AudioController& c) const { c.SetGui(Value > 0.5f); }
void Audio_Music::Apply(AudioController& c) const { c.SetMusic(Value > 0.5f); }
void Audio_Volume::Apply(AudioController& c) const { c.SetVolume(Value, VolumeType); }
void Audio_VolumeTime::Apply(AudioController& c) const { c.SetVolumeInterpolationTime(Value, VolumeType); }
void Audio_DistanceMethod::Apply(AudioController& c) const { c.SetDistanceMethod(Method); }

} // namespace services
