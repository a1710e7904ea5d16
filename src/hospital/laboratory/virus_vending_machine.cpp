#include "hospital/laboratory/virus_vending_machine.h"

#include "engine/objects/component_class.h"
#include "hospital/laboratory/virus.h"
#include "services/analytics/analytics.h"

namespace hospital {
namespace {

void ShowText(SceneObject& item, bool shown) {
    if (auto* text = item.Get<VirusVendingMachineText>()) text->EnableBy(shown);
}

} // namespace

FIELDS(VirusVendingMachineText, AdvancedSceneBehaviour, m_TextObject)

void VirusVendingMachine::CreateObject() {
    FlapVendingMachine::CreateObject();
    Analytics::instance().LogEvent("C_Lab_VVM_Print", {Analytics::Parameter::Create("Type", m_ItemType)});
}

bool VirusVendingMachine::ApplyState(const StateMicroSaveData& data) {
    if (!FlapVendingMachine::ApplyState(data)) return false;
    ShowText(ScreenItem(m_ItemType), true);
    return true;
}

void VirusVendingMachine::Prepare(SceneObject& item) { item.Get<Virus>()->Colorize(); }

void VirusVendingMachine::HideCurrentItem(bool toLeft, int itemType) {
    ShowText(ScreenItem(itemType), false);
    FlapVendingMachine::HideCurrentItem(toLeft, itemType);
}

void VirusVendingMachine::OnShowEnd(SceneObject& item) { ShowText(item, true); }

COMPONENTS(VirusVendingMachine, VirusVendingMachineText)

} // namespace hospital
