#include "game/world/sounds/project_sound_manager.h"

#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "engine/window/screen.h"
#include "game/world/camera/camera_controll.h"

namespace game {

static constexpr float HeightOfFading = 1; // units

FIELDS(ProjectSoundManager, SoundManager, _systemSounds, m_PickSounds, m_DropSounds, m_Medvale_Floor2_Sounds,
       m_Medvale_Floor1_Sounds)

static float Fading(float at, float low, float high, float distance) {
    float beyond = std::max({low - at, at - high, 0.0f});
    if (beyond == 0) return 1;
    return distance > 0 ? 1 - std::min(beyond, distance) / distance : 0;
}

float ProjectSoundDistanceMethods::StandardGameAudioDistanceMethod(Vector3 position, float distance) {
    const CameraControll* camera = CameraControll::Instance.Get();
    if (!camera || !camera->GetCamera()) return 0;
    Vector3 low = camera->ScreenToWorldPoint({}), high = camera->ScreenToWorldPoint(Screen::Size());
    return Fading(position.x, low.x, high.x, distance) * Fading(position.y, low.y, high.y, HeightOfFading);
}

void ProjectSoundManager::CreationStep() {
    World::DestroyNow(Instance);
    SoundManager::CreationStep();
}

void ProjectSoundManager::AddEntries() {
    SoundManager::AddEntries();
    for (const auto* sounds :
         {&_systemSounds, &m_PickSounds, &m_DropSounds, &m_Medvale_Floor2_Sounds, &m_Medvale_Floor1_Sounds})
        Add(*sounds);
}

std::shared_ptr<AudioElement> ProjectSoundManager::CreateAudioElement(const std::string& key,
                                                                      Ref<SceneObject> destination,
                                                                      std::vector<AudioParameterPtr> parameters) {
    auto element = SoundManager::CreateAudioElement(key, destination, std::move(parameters));
    element->SetParameter(
        std::make_shared<Audio_DistanceMethod>(&ProjectSoundDistanceMethods::StandardGameAudioDistanceMethod));
    return element;
}

COMPONENTS(ProjectSoundManager)

} // namespace game
