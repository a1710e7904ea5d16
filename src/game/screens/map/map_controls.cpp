#include "game/screens/map/map_controls.h"

#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "engine/records/fields.h"

namespace game {

FIELDS(ZoomButton, AdvancedSceneBehaviour, m_Plus, m_Minus)
FIELDS(MapBack, AdvancedSceneBehaviour, m_Home, m_Back)

void ZoomButton::SetPlus(bool p) {
    m_Plus->SetActive(!p);
    m_Minus->SetActive(p);
}

void MapBack::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    SetHome(true);
}

void MapBack::SetHome(bool e) {
    m_Home->SetEnabled(e);
    m_Back->SetEnabled(!e);
}

void MapDestroyOnPlay::FirstFrameStep() { World::DestroyNow(&Host()); }

COMPONENTS(ZoomButton, MapBack, MapZoomComponent, MapAudioMaster, MapDestroyOnPlay)

} // namespace game
