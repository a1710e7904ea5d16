#include "game/characters/mounts/static_mount_save.h"

#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/mount.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world/registry/object_registries.h"

namespace game {

FIELDS(StaticMountSave, InteractableObject, m_Mount)

StatePtr StaticMountSave::GetState() { return std::make_shared<StringMicroSaveData>(WearerId()); }

// Only the first trigger takes it: a second one would leave the first with a stale link.
bool StaticMountSave::ApplyState(const StateMicroSaveData& data) {
    auto* wearer = dynamic_cast<const StringMicroSaveData*>(&data);
    if (!wearer) return false;
    std::vector<CharacterTrigger*> triggers = AcceptingTriggers(wearer->ValueS);
    if (!triggers.empty()) triggers.front()->FastMount(*m_Mount);
    return true;
}

std::string StaticMountSave::WearerId() const {
    CharacterTrigger* trigger = m_Mount ? m_Mount->GetTrigger() : nullptr;
    auto* wearer = trigger ? dynamic_cast<DynamicObject*>(trigger->GetParentObject()) : nullptr;
    return wearer ? wearer->GetId() : "";
}

std::vector<CharacterTrigger*> StaticMountSave::AcceptingTriggers(const std::string& characterId) const {
    auto* registry = RegisterManager::Module<DynamicObjectsRegistrator>();
    Ref<DynamicObject> character = registry ? registry->GetObjectByKey(characterId) : nullptr;
    if (!character || !m_Mount) return {};
    std::vector<CharacterTrigger*> triggers = character->Host().All<CharacterTrigger>(In::ActiveBelow);
    std::erase_if(triggers, [this](CharacterTrigger* trigger) { return !trigger->CanMount(*m_Mount); });
    return triggers;
}

COMPONENTS(StaticMountSave)

} // namespace game
