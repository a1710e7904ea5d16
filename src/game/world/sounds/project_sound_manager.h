#pragma once

#include "services/sound/sound_manager.h"

namespace game {

struct ProjectSoundDistanceMethods {
    // Returns full volume on the screen. Fades to silence at `distance` to the sides, and at 1 unit above and below,
    // where other floors are. Silent while there is no hospital camera.
    static float StandardGameAudioDistanceMethod(Vector3 position, float distance);
};

// Replaces the services' `SoundManager`: world sounds fade with their distance from the screen.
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
