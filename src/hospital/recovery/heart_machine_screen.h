#pragma once

#include "engine/objects/component.h"
#include "engine/records/gradient.h"
#include "layers.h"

namespace engine {
class LineRenderer;
}
namespace game {
class CharacterTrigger;
}

namespace hospital {

// Shows a patient's pulse: two digits, a blinking heart, and a line that sweeps across once per beat.
class HeartMachineScreen final : public Component {
public:
    void TurnOn(const CharacterTrigger& ct);
    void TurnOff();
    // Returns a value in [0, 1] that is always the same for one trigger.
    static float GetSeed(const CharacterTrigger& ct);
    int GetBPM(float seed) const;
    // Returns the sweeps per second: 1 at the middle of the range of pulses.
    float GetLineAnimationSpeed() const;
    // Shows one of the lines alone, and returns it.
    LineRenderer& GetRandomLine();
    // Shows the first two digits of `bpm`.
    void SetNumbers(int bpm);
    static Gradient CreateGradient(size_t colorKeys, size_t alphaKeys, Color color);

    void EnableStep() override;
    void Fields(FieldList&) override;

private:
    void Animate();
    Routine FluctuateNumbers();
    Routine LineHeartAnimation();

    int32_t m_MinBPM = 50, m_MaxBPM = 80;
    Ref<SceneObject> m_Numbers1, m_Numbers2; // tens and units; child i shows the digit i
    Ref<SceneObject> m_Lines;                // each child has a LineRenderer
    Ref<SceneObject> m_Heart;
    Ref<SceneObject> m_Screen; // active while the machine is on
    float m_Seed = 0;
    int32_t m_BPM = 0;
};

} // namespace hospital
