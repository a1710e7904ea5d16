#pragma once

#include "hospital/props/kite.h"
#include "services/sound/audio_player.h"

namespace engine {
class SpriteRenderer;
}

namespace hospital {

// The ball of a balloon, which pops at a touch. The balloon is carried by its bow, which is m_Root.
class Balloon final : public InteractableObject {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;

    void RandomColor();
    void Destruct();
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_Root;
    Ref<Mount> m_Mount;
    Ref<Snapper> m_Snapper;
    Ref<KiteMover> m_KiteMover;
    bool m_SetRandomColor = false;
    Ref<SpriteRenderer> m_ColorPart;
    std::vector<Color> m_Colors;
    Ref<SceneObject> m_EffectTransform; // inactive until the pop, which it outlives
    AudioPlayer m_PopSoundPlayer;
};

} // namespace hospital
