#pragma once

#include "game/characters/health/virus_type.h"
#include "game/world/drag/click_drag_interactable_object.h"

namespace engine {
class Sprite;
}

namespace game {

class PillCaseSaveData final : public StateMicroSaveData {
public:
    int32_t type = 0; // a VirusType
    int32_t pillCount = 0;
    RECORD(StateMicroSaveData, type, pillCount)
};

// A blister strip to pop. Each tap removes the picture of one pill, and the last tap the strip. It gives no medicine,
// and is full again after a load.
class PillCase final : public ClickDragInteractableObject {
public:
    struct PillKind {
        VirusType type = VirusType::None;
        Ref<Sprite> pillSprite;
        void Fields(FieldList&);
    };

    // Fills the strip with pictures of that pill. Does nothing for a type that _pillTypes doesn't list.
    void Initialize(VirusType type);
    void Click(Vector3 mousePosition) override;
    StatePtr GetState() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    void Fields(FieldList&) override;

private:
    std::vector<PillKind> _pillTypes;
    Refs<SceneObject> _pillPositions; // filled from the last to the first
    Refs<SceneObject> _pills;         // the pictures that haven't been popped
    int32_t _pillsCount = 3;
    VirusType _pillType = VirusType::None;
};

} // namespace game
