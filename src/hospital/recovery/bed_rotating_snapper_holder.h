#pragma once

#include "game/abilities/holders/simple_holders.h"
#include "game/characters/seats/character_seats.h"

namespace hospital {

class BedAnimationOnButttonWithSnapFactor;

// A bed that tucks its patient in, and raises them with its back rest.
class BedRotatingSnapperHolder final : public CharacterSnapperHolder {
public:
    void PostLoad() override;
    void SnapSilent(Snapper& snapper) override;
    void Release(Snapper& snapper) override;
    void Fields(FieldList&) override;

private:
    void ShowSheet(bool occupied);

    Ref<BedAnimationOnButttonWithSnapFactor> m_BedRotator; // optional
    Ref<SceneObject> m_BedSheetIdle, m_BedSheetActive;     // shown while the bed is empty, and while it is occupied
};

// The photo frame of a bed.
class BedPictureSnapperHolder final : public ExchangeableSnapperHolder {};

} // namespace hospital
