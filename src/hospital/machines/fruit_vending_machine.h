#pragma once

#include "hospital/machines/vending_machine_base.h"

namespace hospital {

// Drops a fruit into its tray at every tap, however fast. The oldest ones there shrink away.
class FruitVendingMachine final : public VendingMachineBase {
public:
    void CreateObject() override;
    void Fields(FieldList&) override;

private:
    void ShrinkOldFruits();

    Ref<SceneObject> m_ObjRoot; // the tray. Not a surface: anything that is put there would shrink away too
    int32_t m_LimitObjects = 6; // fruits that stay when another comes
};

} // namespace hospital
