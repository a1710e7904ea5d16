#pragma once

#include "engine/sound/sound_source.h"
#include "library/tweens/tweeners/tween_from_to.h"

// Tweeners of numbers that belong to a component.
namespace library {

class TweenAudioVolume final : public TweenProperty<TweenAudioVolume, Property<&SoundSource::m_Volume>> {
public:
    static constexpr const char* FieldNames = "from, to, mAudio";
};

} // namespace library
