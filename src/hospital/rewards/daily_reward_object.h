#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"

namespace engine {
class Particles;
class SpriteRenderer;
} // namespace engine

namespace hospital {

// Makes a reward character glow and sparkle until the player first touches it, or the helicopter fetches it. The
// selection bar remembers that.
class DailyRewardObject final : public InteractableObject, public IPostLoad {
public:
    int32_t index = 0; // in the CharacterInjector's list

    bool touched() const;
    void MarkTouched();
    void ActivateVisuals(bool on);

    void ActionDown(Vector3 mousePosition, int finger) override;
    StatePtr GetState() override { return std::make_shared<IntMicroSaveData>(index); }
    bool ApplyState(const StateMicroSaveData& data) override;
    void PostLoad() override { ActivateVisuals(!touched()); }
    void Fields(FieldList&) override;

private:
    Ref<Particles> _particle;
    Ref<SpriteRenderer> _notificationVisual;
};

} // namespace hospital
