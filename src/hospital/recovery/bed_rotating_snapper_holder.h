#pragma once

#include "game/characters/seats/character_seats.h"

namespace hospital {

// A bed that tucks its patient in.
class BedRotatingSnapperHolder final : public CharacterSnapperHolder {
public:
    void PostLoad() override;
    void SnapSilent(Snapper& snapper) override;
    void Release(Snapper& snapper) override;
    void Fields(FieldList&) override;

private:
    void ShowSheet(bool occupied);

    Ref<SceneObject> m_BedSheetIdle, m_BedSheetActive; // shown while the bed is empty, and while it is occupied
};

} // namespace hospital
