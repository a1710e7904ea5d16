#include "game/characters/health/character_virus_infection_manager.h"

#include "game/characters/body/character.h"
#include "game/characters/face/character_emotions.h"

namespace game {

FIELDS(CharacterVirusInfectionManager, InteractableObject, m_Character, m_Emotions, m_HeadCenterTransform)

// Nobody falls ill yet.
void CharacterVirusInfectionManager::CheckCollisions() {}
void CharacterVirusInfectionManager::TryInfect(VirusType, CharacterVirusInfectionManager&) {}
void CharacterVirusInfectionManager::ToggleProtection(VirusType, bool) {}
void CharacterVirusInfectionManager::Heal(VirusType, bool) {}
void CharacterVirusInfectionManager::SetProtectiveEquipment() {}

COMPONENTS(CharacterVirusInfectionManager)

} // namespace game
