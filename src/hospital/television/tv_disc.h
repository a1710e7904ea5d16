#pragma once

#include "game/world/objects/interactable_object.h"

namespace hospital {

// Also the game's index in TVInputManager::m_Games.
enum class TVGameType : int32_t { Vaccination, Cleaner, Soapy };
ENUM_NAMES(TVGameType, Vaccination, Cleaner, Soapy)

// A game disc. It looks like its case until it is held over the television.
class TVDisc final : public AdvancedSceneBehaviour {
public:
    TVGameType GetGameType() const { return m_Type; }
    void SetFoldered(bool folded);
    void Fields(FieldList&) override;

private:
    TVGameType m_Type = TVGameType::Vaccination;
    Refs<SceneObject> m_FoldedTransforms; // the case, then the bare disc
};

// Opens the discs that are held over the television's body, and closes them when they leave it.
class TVMachineSnapperCollision final : public InteractableObject {
public:
    void ColliderEnters(PhysicsBody& p, PhysicsBody& ownCollider) override;
    void ColliderExits(PhysicsBody& p, PhysicsBody& ownCollider) override;

private:
    Refs<TVDisc> _discs;
};

} // namespace hospital
