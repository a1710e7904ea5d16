#include "game/abilities/drawer/universal_selector_behaviour_model.h"

#include "engine/objects/component_class.h"
#include "game/abilities/drawer/universal_selector.h"
#include "game/world/camera/camera_controll.h"

namespace game {

void UniversalSelectorBehaviourModel::CreationStep() {
    Add("InputDown", Creates<UniversalSelectorDraggingPlacementModel>());
}

void UniversalSelectorDraggingPlacementModel::InputActionDown(Vector2 worldPos, int index) {
    RunChilds<UniversalSelectorBase>([&](UniversalSelectorBase& drawer) { drawer.ActionDown(worldPos, index); });
    m_StartDragPosition = worldPos;
}

void UniversalSelectorDraggingPlacementModel::InputActionStay(Vector2 worldPos) {
    RunChilds<UniversalSelectorBase>([&](UniversalSelectorBase& drawer) { drawer.ActionStay(worldPos); });
    ProcessMovement(worldPos);
}

void UniversalSelectorDraggingPlacementModel::ProcessMovement(Vector3 position) {
    Vector3 step =
        (position - std::exchange(m_StartDragPosition, position)) * CameraControll::Instance->GetOrthoFinalScale();
    RunChilds<UniversalSelectorBase>(
        [step](UniversalSelectorBase& drawer) { drawer.WindowDisplace(-step.x, -step.y); });
}

void UniversalSelectorDraggingPlacementModel::InputActionUp(Vector2 worldPos) {
    RunChilds<UniversalSelectorBase>([&](UniversalSelectorBase& drawer) { drawer.ActionUp(worldPos); });
    Run<BehaviourModelBase>([](BehaviourModelBase& model) { model.CreatePlacementModel("IdleGround", ""); });
}

COMPONENTS(UniversalSelectorBehaviourModel)

} // namespace game
