#pragma once

#include "game/world/snap/snapper.h"
#include "game/world/snap/snapper_holder.h"

namespace engine {
class SpriteRenderer;
}

namespace hospital {

class PaperMicroSaveData final : public StateMicroSaveData {
public:
    int32_t Type = -1;
    float Amount = 0;
    RECORD(StateMicroSaveData, Type, Amount)
};

// A sheet with one of several texts, of which only the written part shows.
class Paper final : public Snapper {
public:
    void PostLoad() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;
    // Keeps the sheet's depth until it has arrived, so that it glides in front of the sheet that it will cover.
    void SetPlacementOnSnaped(SnapperHolder& holder, SceneObject& spot, bool effect) override;

    // Adds one frame's worth of writing.
    void Write();
    void SetTextFill(float amount);
    void Fields(FieldList&) override;

private:
    Refs<SpriteRenderer> _paperTexts;
    int32_t _type = -1; // index of the text; -1 until PostLoad has chosen one
    float _amount = 0;  // 0 is blank, 1 is full
};

// Holds one sheet for the pen to write on. That sheet can't be taken out: the next one replaces it.
class PaperClipSH final : public SnapperHolder {
public:
    int GetFreeSpotIndex(Snapper*) override { return 0; }
    void Snap(Snapper& snapper) override;
    void SnapSilent(Snapper& snapper) override;
    void PlayEffects(Snapper& snapper) override;

private:
    Ref<Snapper> snappedSnapper; // the old sheet, destroyed when the new one has arrived
};

} // namespace hospital
