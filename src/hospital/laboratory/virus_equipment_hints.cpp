#include "hospital/laboratory/virus_equipment_hints.h"

#include "engine/objects/component_class.h"
#include "game/world/drag/drag_objects_sorting_manager.h"

namespace hospital {

FIELDS(VirusEquipmentArrowHintManager, Component, _hints)

// The sorting manager may be created after this component.
Routine VirusEquipmentArrowHintManager::SubscribeNextFrame() {
    co_yield NextFrame;
    if (auto sorting = DragObjectsSortingManager::Instance)
        sorting->OnRefresh += {this, &VirusEquipmentArrowHintManager::OnRefresh};
}

void VirusEquipmentArrowHintManager::DisableStep() {
    if (auto sorting = DragObjectsSortingManager::Instance)
        sorting->OnRefresh -= {this, &VirusEquipmentArrowHintManager::OnRefresh};
    draggedViruses.clear(); // the hints are disabled with the floor, and stop their own arrows
}

// The event comes before the dragged object is below its drag parent.
Routine VirusEquipmentArrowHintManager::CollectNextFrame() {
    co_yield NextFrame;
    std::vector<Virus*> dragged;
    DragObjectsSortingManager::Instance->GetDraggingTransform()->ForEach<Virus>(
        In::ActiveBelow, [&dragged](Virus& virus) { dragged.push_back(&virus); });

    std::vector<DraggedVirus> kept;
    for (const DraggedVirus& entry : draggedViruses) {
        if (std::erase(dragged, entry.virus.Get()))
            kept.push_back(entry);
        else if (entry.hint)
            entry.hint->ForceStopHint();
    }
    for (Virus* virus : dragged) kept.push_back({virus, nullptr});
    draggedViruses = std::move(kept);
}

void VirusEquipmentArrowHintManager::FrameStep() {
    for (auto& [virus, hint] : draggedViruses) {
        VirusLabEquipmentHint* closest = virus ? GetClosestHint(virus->Host().Position().XY()) : nullptr;
        if (closest == hint.Get()) continue;
        if (Ref<VirusLabEquipmentHint> old = std::exchange(hint, nullptr)) {
            old->ForceStopHint();
            if (closest && !old->hintArrow().CanShowHint()) return;
        }
        if (closest) closest->UpdateHintWithChildren({virus.Get()});
        hint = closest;
    }
}

VirusLabEquipmentHint* VirusEquipmentArrowHintManager::GetClosestHint(Vector2 position) const {
    auto distance = [position](const Component& hint) { return Distance(position, hint.Host().Position().XY()); };
    VirusLabEquipmentHint* closest = nullptr;
    for (Ref<VirusLabEquipmentHint> hint : _hints)
        if (hint->hintArrow().CanShowHint() && (!closest || distance(*hint) < distance(*closest))) closest = hint.Get();
    return closest;
}

COMPONENTS(VirusLabEquipmentHint, VirusEquipmentArrowHintManager)

} // namespace hospital
