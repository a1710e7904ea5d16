#include "engine/objects/operations.h"

#include "engine/objects/world.h"
#include "engine/records/fields.h"

#include <charconv>

namespace engine {

double Argument::Number() const {
    if (auto* number = std::get_if<double>(&value)) return *number;
    if (auto* truth = std::get_if<bool>(&value)) return *truth;
    double read = 0;
    if (auto* text = std::get_if<std::string>(&value)) std::from_chars(text->data(), text->data() + text->size(), read);
    return read;
}

int32_t Argument::Whole() const { return ToInt(Number()); }

int64_t Argument::EnumValue(std::span<const EnumName> names) const {
    auto named = std::ranges::find(names, Text(), &EnumName::name);
    return named != names.end() ? named->value : Whole();
}

std::string Argument::Text() const {
    auto* text = std::get_if<std::string>(&value);
    return text ? *text : std::string();
}

Object* Argument::Target() const {
    auto* object = std::get_if<Ref<Object>>(&value);
    return object ? object->Get() : nullptr;
}

const OperationTable::Entry* OperationTable::Find(std::string_view name) const {
    for (size_t i = entries.size(); i-- > 0;) // a derived class's entry hides the inherited one
        if (entries[i].name == name) return &entries[i];
    return nullptr;
}

void OperationList::Put(std::string_view name, OperationTable::Call call) {
    m_Table.entries.push_back({std::string(name), std::move(call)});
}

bool CallOperation(Component& component, std::string_view name, const Argument& argument) {
    auto* operation = component.GetClass().operations.Find(name);
    if (operation) World::Guard(component, [&] { operation->call(component, argument); });
    return operation;
}

FIELDS(WiredCall, NoBase, m_Target, m_Operation, m_Text, m_Number, m_Object)
FIELDS(WiredCalls, NoBase, m_Calls)

void WiredCall::Call() const {
    Argument argument = m_Object ? Argument(m_Object.Get()) : m_Text.empty() ? Argument(m_Number) : Argument(m_Text);
    if (auto* object = dynamic_cast<SceneObject*>(m_Target.Get()))
        object->Send(m_Operation, argument);
    else if (auto* component = dynamic_cast<Component*>(m_Target.Get()))
        CallOperation(*component, m_Operation, argument);
}

void WiredCalls::operator()() const {
    for (const WiredCall& call : std::vector<WiredCall>(m_Calls)) call.Call();
}

} // namespace engine
