#pragma once

#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace game {

class CharacterAnimator;
class CharacterEmotionsBase;
class CharacterEyes;
class CharacterVirusInfectionManager;

// The sick look and the sneeze. It has no state: the infection manager sets it after each change and after a load.
class CharacterSickness final : public InteractableObject {
public:
    void SetSickness(bool value);
    // Handles the key frames of the sick clip: "SneezeStart", "SneezeEnd" and "Sniffle".
    void AnimationKeyFrame(const std::string& key) override;
    void Fields(FieldList&) override;

private:
    Ref<CharacterVirusInfectionManager> m_InfectionManager;
    Ref<CharacterEyes> m_Eyes;
    Ref<CharacterEmotionsBase> m_Emotions;
    Ref<CharacterAnimator> m_Animator;
    Ref<SceneObject> m_SnotBubble;
    AudioPlayer m_SniffleSoundPlayer;
};

} // namespace game
