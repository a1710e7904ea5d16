#pragma once

#include "engine/basics/enum_names.h"
#include "engine/maths/vectors.h"
#include "layers.h"

#include <functional>
#include <memory>
#include <string>

namespace services {

class AudioController;

// The layers of a sound's volume, which are multiplied.
enum class AudioVolumeType : int32_t { Clip, Master, Distance };
ENUM_NAMES(AudioVolumeType, Clip, Master, Distance)

// Returns a sound's volume, 0 to 1, from its position and its distance parameter.
using AudioControllerDistanceMethod = std::function<float(Vector3 position, float distance)>;

struct AudioDistanceMethods {
    static float Distance_OnDistance_AudioMethod(Vector3, float) { return 1; }
};

// One playback option. A sound is requested with a list of them; more can be added while it plays.
class Audio_Parameter {
public:
    float Value;

    explicit Audio_Parameter(float value)
        : Value(value) {}
    virtual ~Audio_Parameter() = default;
    virtual std::string GetParameterType() const;
    virtual void Apply(AudioController& controller) const = 0;
};
using AudioParameterPtr = std::shared_ptr<const Audio_Parameter>;

#define SERVICES_AUDIO_PARAMETER(Name)                                                                                 \
    class Name : public Audio_Parameter {                                                                              \
    public:                                                                                                            \
        using Audio_Parameter::Audio_Parameter;                                                                        \
        void Apply(AudioController& controller) const override;                                                        \
    };
SERVICES_AUDIO_PARAMETER(Audio_Pitch)
SERVICES_AUDIO_PARAMETER(Audio_PauseStopTime) // seconds
SERVICES_AUDIO_PARAMETER(Audio_Delay)         // seconds
SERVICES_AUDIO_PARAMETER(Audio_DistancePrm)
// These three are on when their value is above 0.5.
SERVICES_AUDIO_PARAMETER(Audio_Loop)
SERVICES_AUDIO_PARAMETER(Audio_Gui) // ignores the distance
SERVICES_AUDIO_PARAMETER(Audio_Music)
#undef SERVICES_AUDIO_PARAMETER

class Audio_Volume : public Audio_Parameter {
public:
    AudioVolumeType VolumeType;

    Audio_Volume(float value, AudioVolumeType volumeType)
        : Audio_Parameter(value)
        , VolumeType(volumeType) {}
    std::string GetParameterType() const override;
    void Apply(AudioController& controller) const override;
};

// Seconds for a full fade of one layer.
class Audio_VolumeTime : public Audio_Volume {
public:
    using Audio_Volume::Audio_Volume;
    void Apply(AudioController& controller) const override;
};

class Audio_DistanceMethod : public Audio_Parameter {
public:
    AudioControllerDistanceMethod Method;

    explicit Audio_DistanceMethod(AudioControllerDistanceMethod method)
        : Audio_Parameter(0)
        , Method(std::move(method)) {}
    void Apply(AudioController& controller) const override;
};

} // namespace services
