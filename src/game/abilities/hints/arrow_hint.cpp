#include "game/abilities/hints/arrow_hint.h"

#include "game/world/drag/drag_objects_sorting_manager.h"
#include "game/world/snap/snapper_holder.h"
#include "services/hints/fading_object.h"

namespace game {

FIELDS(ArrowHint, InteractableObject, model, holder)

void ArrowHint::EnableStep() {
    StartRoutine(SubscribeNextFrame());
    if (holder) holder->Snapped += {this, &ArrowHint::OnSnapped};
}

// A disabled hint would never be notified that the drag has ended, so its arrow stops now.
void ArrowHint::DisableStep() {
    StopRoutines();
    ForceStopHint();
    if (auto sorting = DragObjectsSortingManager::Instance) sorting->OnRefresh -= {this, &ArrowHint::OnRefresh};
    if (holder) holder->Snapped -= {this, &ArrowHint::OnSnapped};
}

// The sorting manager may be created after this component.
Routine ArrowHint::SubscribeNextFrame() {
    co_yield NextFrame;
    if (auto sorting = DragObjectsSortingManager::Instance) sorting->OnRefresh += {this, &ArrowHint::OnRefresh};
}

void ArrowHint::OnRefresh() { StartRoutine(UpdateNextFrame()); }

// The event comes before the dragged object is below its drag parent.
Routine ArrowHint::UpdateNextFrame() {
    co_yield NextFrame;
    UpdateHintWithChildren(GetChildren());
}

void ArrowHint::UpdateHintWithChildren(const std::vector<Component*>& children) {
    if (children.empty()) return ForceStopHint();
    if (_hintArrow.IsActive() && std::ranges::count(children, _currentObject.Get())) return;
    ForceStopHint();
    _currentObject = children.front();
    TryStartHint(_currentObject->Host());
}

void ArrowHint::ForceStopHint() {
    if (!_hintArrow.IsActive()) return;
    _currentObject = nullptr;
    _hintArrow.StopHint();
}

void ArrowHint::TryStartHint(SceneObject& target) {
    if (_hintArrow.CanShowHint() && !_hintArrow.IsActive()) PlayHint(target);
}

void ArrowHint::PlayHint(SceneObject& target) {
    IHintEntity& entity = _hintArrow.StartHint();
    Ref<SceneObject> hintObject = entity.hintObject();
    if (auto* arrow = hintObject ? hintObject->Get<HintScrollingArrow>() : nullptr)
        arrow->Initialize(&target, entity.root());
}

void ArrowHint::OnSnapped() {
    _hintArrow.StopHint();
    _hintArrow.FinalizeHint();
}

} // namespace game
