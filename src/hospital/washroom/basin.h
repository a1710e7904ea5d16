#pragma once

#include "game/abilities/liquids/water_stream.h"
#include "game/abilities/switches/two_state_objects.h"

namespace engine {
class ClipPlayer;
}
namespace game {
class DataLiquidContainer;
}

namespace hospital {

// The basin's tap. Its stream object stays active, and holds a LiquidContainer that gives only while the tap is open.
class Sink final : public WaterStream {
public:
    void TogglePouring() override;
    void SetPouring(bool value, bool silent) override;
    void Fields(FieldList&) override;

private:
    AudioPlayer m_SinkOnSoundPlayer, m_SinkOffSoundPlayer;
    Ref<DataLiquidContainer> m_TurnedOnData, m_TurnedOffData;
};

// Squirts foam at a tap, unless the last squirt is still under way.
class SoapDispenser final : public InteractableObject {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void Fields(FieldList&) override;

private:
    Ref<Particles> m_Particles;
    Ref<ClipPlayer> m_Animation;
    AudioPlayer m_SqueezeSoundPlayer, m_SplashSoundPlayer;
};

// Blows from one tap to the next.
class HandDryer final : public Simple2StateObjectWithActionDown {
public:
    void FirstFrameStep() override;
    void SetOn(bool on, bool silent) override;
    void Fields(FieldList&) override;

private:
    AudioPlayer m_WindSoundPlayer; // a loop
    Ref<Particles> m_Wind;
    Ref<ClipPlayer> m_Animation;
};

} // namespace hospital
