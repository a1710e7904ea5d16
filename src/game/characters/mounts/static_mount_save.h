#pragma once

#include "game/world/objects/interactable_object.h"

#include <vector>

namespace game {

class CharacterTrigger;
class Mount;

// Saves which character wears an item that belongs to a fixed object, such as a machine's sensor on its cord. A load
// doesn't put such an item below the character, so this component mounts it again.
class StaticMountSave : public InteractableObject {
public:
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;
    void Fields(FieldList&) override;

protected:
    // Returns the id of the character that wears the item, or "".
    std::string WearerId() const;
    // Returns that character's triggers that accept the item; none for an unknown id.
    std::vector<CharacterTrigger*> AcceptingTriggers(const std::string& characterId) const;

    Ref<Mount> m_Mount;
};

} // namespace game
