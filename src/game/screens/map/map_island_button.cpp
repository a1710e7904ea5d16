#include "game/screens/map/map_island_button.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"
#include "game/screens/map/choose_floor_button.h"
#include "game/screens/map/map.h"
#include "services/sound/interface_sound.h"

namespace game {

static constexpr float Growth = 1.2f; // for each unit of zoom

FIELDS(MapIslandButtonBase, MapClickCollider, m_ProjectIndex)
FIELDS(MapIslandButtonAdvancedSlave, MapClickCollider, m_Command, m_AutoScaleTransform)

void MapIslandButtonAdvancedSlave::CreationStep() {
    MapClickCollider::CreationStep();
    if (m_AutoScaleTransform) m_InitialLocalScale = m_AutoScaleTransform->LocalScale();
}

void MapIslandButtonAdvancedSlave::Press() {
    MapClickCollider::Press();
    PlayClick(&Host()); // only here, because the place below it is pressed too
}

void MapIslandButtonAdvancedSlave::Do() {
    if (auto* island = Misc::GetParentObject<MapIslandButtonBase>(Host())) island->Do(m_Command);
}

void MapIslandButtonAdvancedSlave::SetZoom(float zoom) {
    float k = Clamp01(zoom - Map::NormalZoom) * Growth;
    if (m_AutoScaleTransform) m_AutoScaleTransform->SetLocalScale(m_InitialLocalScale + Vector3{k, k, 0});
}

void MapFloorButton::Do(MapIslandButtonAdvancedCommand command) {
    if (command == MapIslandButtonAdvancedCommand::Play)
        Run<ChooseFloorButton>([](ChooseFloorButton& floor) { floor.OnClick(); });
}

COMPONENTS(MapIslandButtonBase, MapIslandButtonAdvancedSlave, MapFloorButton)

} // namespace game
