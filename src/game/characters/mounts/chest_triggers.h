#pragma once

#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/mount.h"

namespace game {

// A sensor or a plaster, worn on the chest by its child "MHeartTrans".
class HeartMount : public Mount {};

class CharacterHeartTrigger : public CharacterTrigger {
public:
    bool CanMount(game::Mount& mount) override;
    std::string_view GetTriggerTransformName() const override { return "MHeartTrans"; }
};

// A medal or a scarf, worn round the neck by its child "MNeckleTrans".
class NeckleMount : public Mount {
public:
    void OnMountedSilent(CharacterTrigger& trigger) override;
    void OnUnMounted(CharacterTrigger& trigger) override;
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_NeckleBack; // the part behind the neck: hidden while worn
};

class CharacterNeckleTrigger : public CharacterTrigger {
public:
    bool CanMount(game::Mount& mount) override;
    std::string_view GetTriggerTransformName() const override { return "MNeckleTrans"; }
};

} // namespace game
