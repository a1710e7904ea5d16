#include "game/world/selection/selector_dragging.h"

#include "engine/basics/time.h"
#include "game/world/input/input_manager.h"
#include "game/world/physics/physics_manager.h"
#include "game/world/physics/selection_bodies.h"
#include "game/world/selection/character_selection.h"
#include "game/world/selection/object_to_gui.h"
#include "game/world/selection/selector_placement_model.h"

#include <cmath>

namespace game {

namespace {

constexpr float HoldSeconds = 0.5f;
constexpr float HoldSideways = 0.5f; // units that a resting finger may wobble
constexpr float PullRise = 0.5f;     // units
constexpr float PullSideways = 1;    // units; a finger that has gone farther is scrolling

void EnableSelectionBodies(CharacterSelection& bar, bool enabled) {
    for (Ref<ObjectToGUIBase> object : bar.GetGUIObjects())
        object->RunChilds<PhysicsSelectionBody>([enabled](PhysicsSelectionBody& body) { body.SetOwnEnable(enabled); });
}

// The bar's parent travels and zooms with the camera, so the camera's motion doesn't count as the finger's.
Vector2 InBarSpace(const SceneObject& bar, Vector2 worldPos) {
    return bar.Parent() ? bar.Parent()->LocalPoint(worldPos).XY() : worldPos;
}

} // namespace

std::shared_ptr<PlacementModelBase>
SelectorBehaviourModel::CreatePlacementModel(const std::string& type, const std::string&, PlacementParamsPtr) {
    if (type != "InputDown") return nullptr;
    auto model = std::make_shared<SelectorDraggingPlacementModel>();
    model->SetParent(this);
    return model;
}

ObjectToGUIBase* SelectorDraggingPlacementModel::GetCharacterUnderMouse(Vector2 p) {
    CharacterSelection* bar = CharacterSelection::Instance.Get();
    if (!bar || !bar->IsOpened() || !PhysicsManager::Instance) return nullptr;
    // Only for this query: at all other times a touch must reach the bar itself.
    EnableSelectionBodies(*bar, true);
    std::vector<PhysicsBody*> bodies = PhysicsManager::Instance->Ray(p, PhysicsBodyType::Click);
    EnableSelectionBodies(*bar, false);
    for (PhysicsBody* body : bodies)
        if (SelectorPlacementModel::Of(body->GetRoot())) return body->GetRoot().Get<ObjectToGUIBase>();
    return nullptr;
}

void SelectorDraggingPlacementModel::InputActionDown(Vector2 worldPos, int index) {
    m_Index = index;
    m_StartDragPosition = InBarSpace(GetTransform(), worldPos);
    m_ObjectUnderMouse = GetCharacterUnderMouse(worldPos);
    m_Time = Time::Now();
}

void SelectorDraggingPlacementModel::InputActionStay(Vector2 worldPos) {
    CharacterSelection* bar = CharacterSelection::Instance.Get();
    if (!bar || !bar->IsOpened()) return;
    Vector2 point = InBarSpace(GetTransform(), worldPos), step = point - std::exchange(m_StartDragPosition, point);
    bar->WindowDisplace(bar->GetWindowPosition() - step.x, true);
    m_Displace += Vector2(std::abs(step.x), step.y);

    // The helicopter, say, may have taken the object since the finger came down.
    if (!m_ObjectUnderMouse || !SelectorPlacementModel::Of(m_ObjectUnderMouse->Host()) || !IsPull()) return;
    InputManager::Instance->ForceObjectDown(m_ObjectUnderMouse->Host(), worldPos, m_Index, nullptr);
}

bool SelectorDraggingPlacementModel::IsPull() const {
    bool isHeld = m_Displace.x < HoldSideways && Time::Now() - m_Time > HoldSeconds;
    return isHeld || (m_Displace.y > PullRise && m_Displace.x < PullSideways);
}

COMPONENTS(SelectorBehaviourModel)

} // namespace game
