#pragma once

#include "game/abilities/holders/simple_holders.h"

// A plate has two holders that name each other, and carries either food or another plate.
namespace hospital {

class PlateSnapperHolder final : public SnapperHolder {
public:
    bool CanSnap(Snapper& snapper) override;
    void Fields(FieldList&) override;

private:
    Ref<SnapperHolder> m_FoodSnapper;
};

class PlateFoodSnapperHolder final : public BottomSnapperHolder {
public:
    bool CanSnap(Snapper& snapper) override;
    SnapperHolder* GetAlternateSnapperHolder() const { return m_AlternateSnapperHolder.Get(); }
    void Fields(FieldList&) override;

private:
    Ref<SnapperHolder> m_AlternateSnapperHolder;
};

} // namespace hospital
