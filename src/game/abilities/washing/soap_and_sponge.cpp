#include "game/abilities/washing/soap_and_sponge.h"

#include "engine/basics/time.h"
#include "game/abilities/washing/bubbles_effect.h"

namespace game {

FIELDS(WashingObject, LoopSoundWhileDraggingWithInteractionTargets, m_AddTime, m_Center, m_Radius)
FIELDS(SoapingObject, WashingObject, m_SoapingType)

void WashingObject::CreationStep() { SetType(CastsTo<BubblesEffect>); }

bool WashingObject::UpdateAddTest() {
    if (Time::Now() <= m_NextTimeToAdd) return false;
    m_NextTimeToAdd = Time::Now() + m_AddTime;
    return true;
}

COMPONENTS(SoapingObject, SpongingObject)

} // namespace game
