#pragma once

#include "services/sound/sound_manager.h"

namespace game {

struct ProjectSoundDistanceMethods {
    // Full on the screen. Beside it, silent from `distance` on; above and below it, already from 1 unit on, since other
    // floors are there. Silent while no camera looks into the hospital.
    static float StandardGameAudioDistanceMethod(Vector3 position, float distance);
};

// Takes the place of the shell's sound manager: sounds of the world fade with their distance from the screen.
class ProjectSoundManager final : public SoundManager {
public:
    void CreationStep() override;
    std::shared_ptr<AudioElement> CreateAudioElement(const std::string& key, Ref<SceneObject> destination,
                                                     std::vector<AudioParameterPtr> parameters = {}) override;
    void Fields(FieldList&) override;

protected:
    void AddEntries() override;

private:
    // Clips for keys that no catalogue lists.
    std::vector<CustomSound> _systemSounds, m_PickSounds, m_DropSounds, m_Medvale_Floor2_Sounds,
        m_Medvale_Floor1_Sounds;
};

} // namespace game
