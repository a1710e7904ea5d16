#pragma once

#include "game/world/snap/snapper_holder.h"
#include "services/sound/audio_player.h"

namespace library {
class OptiTwoStateAnimation;
}
namespace game {
class ObjectInstanceCreator;
}

namespace hospital {

// A tap prints a full sheet. The sheet can be taken once it is out, and until it is taken the printer ignores taps.
class Printer final : public SnapperHolder {
public:
    void FirstFrameStep() override;
    void PostLoad() override;
    void ActionDown(Vector3 mousePosition, int index) override;
    void Release(Snapper& snapper) override;
    void EnableColliders(const SceneObject& sheet, bool enabled) const;
    void Fields(FieldList&) override;

private:
    void OnSheetOut() const;

    Ref<OptiTwoStateAnimation> m_Animator; // at its start while empty, at its end while a sheet waits
    Ref<ObjectInstanceCreator> m_PaperCreator;
    Ref<PhysicsBody> m_ClickCollider;
    AudioPlayer m_PrintSoundPlayer;
};

} // namespace hospital
