#include "game/characters/body/object_properties.h"

#include "engine/basics/errors.h"
#include "game/characters/body/character_flags.h"
#include "game/world/objects/behaviour_model_base.h"

namespace game {

namespace {
std::string ClassName(const PropertyBase& property) { return ReadableName(typeid(property)); }
} // namespace

void PropertyBase::RefreshAnimation() {
    m_Parent->Run<BehaviourModelBase>([](BehaviourModelBase& behaviour) {
        if (auto model = behaviour.GetCurModel()) model->RefreshActionAnimation();
    });
}

void BoolProperty::SetOn(bool e) {
    m_On = e;
    RefreshAnimation();
}

PropertyBase* ObjectProperties::Find(const std::type_info& type) const {
    for (const auto& property : m_Types)
        if (PropertyBase& one = *property; typeid(one) == type) return &one;
    return nullptr;
}

PropertyBase& ObjectProperties::Add(std::unique_ptr<PropertyBase> property) {
    property->SetParent(*this);
    return *m_Types.emplace_back(std::move(property));
}

PropertyBase* ObjectProperties::Get(const std::string& type) {
    for (const auto& property : m_Types)
        if (ClassName(*property) == type) return property.get();
    std::unique_ptr<PropertyBase> created = CreateCharacterFlag(type);
    return created ? &Add(std::move(created)) : nullptr;
}

StatePtr ObjectProperties::GetState() {
    auto record = std::make_shared<ListMicroSaveData>();
    for (const auto& property : m_Types) {
        std::string state = property->GetState();
        if (state.empty()) continue;
        record->Type.push_back(ClassName(*property));
        record->Data.push_back(std::move(state));
    }
    return record->Type.empty() ? nullptr : record;
}

bool ObjectProperties::ApplyState(const StateMicroSaveData& data) {
    auto* record = dynamic_cast<const ListMicroSaveData*>(&data);
    if (!record) return false;
    for (size_t i = 0; i < std::min(record->Type.size(), record->Data.size()); i++)
        if (PropertyBase* property = Get(record->Type[i])) property->ApplyState(record->Data[i]);
    return true;
}

COMPONENTS(ObjectProperties, CharacterProperties)
RECORDS(ListMicroSaveData)

} // namespace game
