#pragma once

#include "hospital/machines/vending_machine_base.h"

namespace hospital {

// The caption of an item on the germ printer's screen; hidden while the item slides.
class VirusVendingMachineText final : public AdvancedSceneBehaviour {
public:
    void EnableBy(bool value) { m_TextObject->SetActive(value); }
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_TextObject;
};

// The germ printer.
class VirusVendingMachine final : public FlapVendingMachine {
public:
    void CreateObject() override;
    bool ApplyState(const StateMicroSaveData& data) override;

private:
    void Prepare(SceneObject& item) override;
    void HideCurrentItem(bool toLeft, int itemType) override;
    void OnShowEnd(SceneObject& item) override;
};

} // namespace hospital
