/*
 * Drops a new fruit into the tray and makes the oldest ones shrink away. CreateObject doesn't call
 * the base version and leaves m_Busy alone, so a tap needn't wait for the last fruit. The tray is
 * trimmed before the newcomer joins it, so that one isn't counted against the limit.
 */
#include "hospital/machines/fruit_vending_machine.h"

#include "engine/objects/component_class.h"
#include "game/abilities/supplies/object_instance_creator.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/placement/leaving_placement_models.h"

namespace hospital {
namespace {

constexpr float DropHeight = 0.75f, ShrunkScale = 0.05f;

} // namespace

FIELDS(FruitVendingMachine, VendingMachineBase, m_ObjRoot, m_LimitObjects)

void FruitVendingMachine::CreateObject() {
    m_DispenseSoundPlayer.Play(&Host());
    ShrinkOldFruits();
    SceneObject* fruit = m_Creator->CreateObject(m_ItemType);
    if (!fruit) return;
    fruit->SetParent(m_ObjRoot.Get());
    fruit->SetLocalPosition({RandomOffset(), DropHeight, 0});
    fruit->ForEach<BehaviourModelBase>(In::Object,
                                       [](BehaviourModelBase& model) { model.CreatePlacementModel("MoveToZero", ""); });
}

void FruitVendingMachine::ShrinkOldFruits() {
    std::vector<SceneObject*> fruits = m_ObjRoot->Children(); // a copy: a shrinking fruit leaves the tray
    // With 8 fruits and a limit of 6, the first 8 - 6 = 2 stay in the list; with 4, the -2 is
    // raised to 0. An unsigned difference would wrap to a huge size instead.
    fruits.resize(static_cast<size_t>(std::max<ptrdiff_t>(std::ssize(fruits) - m_LimitObjects, 0)));
    for (SceneObject* fruit : fruits) {
        auto parameters = std::make_shared<StandardMoveShrinkDestroyPlacementModelParams>(
            nullptr, fruit->Position(), Vector3{}, ShrunkScale, nullptr, 0.0f);
        fruit->ForEach<BehaviourModelBase>(In::Object, [&](BehaviourModelBase& model) {
            model.CreatePlacementModel("ShrinkDestroy", "", parameters);
        });
    }
}

COMPONENTS(FruitVendingMachine)

} // namespace hospital
