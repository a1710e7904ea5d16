#pragma once

#include "game/abilities/hints/arrow_hint.h"
#include "hospital/laboratory/virus.h"

namespace hospital {

// The arrow from a dragged germ to one machine. VirusEquipmentArrowHintManager starts and stops it.
class VirusLabEquipmentHint final : public ArrowHint {
public:
    std::vector<Component*> GetChildren() override { return {}; }
    void OnRefresh() override {}
};

// Points each dragged germ at the nearest machine that the player hasn't used yet.
class VirusEquipmentArrowHintManager final : public Component {
public:
    // Returns null if no hint may be shown any more. The first in the list wins a tie.
    VirusLabEquipmentHint* GetClosestHint(Vector2 position) const;

    void EnableStep() override { StartRoutine(SubscribeNextFrame()); }
    void DisableStep() override;
    void FrameStep() override;
    void Fields(FieldList&) override;

private:
    struct DraggedVirus {
        Ref<Virus> virus;
        Ref<VirusLabEquipmentHint> hint; // null while it has no arrow
    };

    Routine SubscribeNextFrame();
    void OnRefresh() { StartRoutine(CollectNextFrame()); }
    Routine CollectNextFrame();

    Refs<VirusLabEquipmentHint> _hints;
    std::vector<DraggedVirus> draggedViruses;
};

} // namespace hospital
