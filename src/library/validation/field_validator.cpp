#include "library/validation/field_validator.h"

#include "engine/objects/component_class.h"
#include "engine/records/data_class.h"
#include "library/core/sequences.h"

namespace library::Validation {

void FieldValidator::Check(Component& component, Report report) {
    m_Report = std::move(report);
    m_Visited.clear();
    CheckRecord(component.GetClass().fields, &component, InterfacesOf(component));
}

void FieldValidator::Check(Data& data, Report report) {
    m_Report = std::move(report);
    m_Visited = {&data};
    CheckRecord(DataClassOf(data).fields, &data, InterfacesOf(data));
}

void FieldValidator::CheckRecord(const FieldTable& table, void* record, const Interfaces& interfaces) {
    std::vector<std::string> skipped;
    if (interfaces.blacklist) skipped = interfaces.blacklist->BlacklistedValidationFields();
    FieldMark outerMark = m_Mark;
    for (const Field& field : table.fields) {
        if (std::ranges::count(skipped, field.name)) continue;
        m_Mark = field.mark;
        m_Path.push_back(field.name);
        field.ops->transfer(*this, field.In(record));
        m_Path.pop_back();
    }
    m_Mark = outerMark;
    CallValidate(interfaces);
}

void FieldValidator::CallValidate(const Interfaces& interfaces) {
    try {
        if (interfaces.custom)
            for (const auto& error : interfaces.custom->Validate()) Fault(error);
        if (interfaces.services)
            for (const ValidationError& error : interfaces.services->Validate()) Fault(error.message, error.category);
    } catch (const std::exception& error) {
        Fault(std::string("Validate threw: ") + error.what(), ErrorCategory::Critical_Exception);
    }
}

void FieldValidator::Record(const FieldTable& table, void* record) {
    auto known = m_RecordTypes.find(&table);
    CheckRecord(table, record, known == m_RecordTypes.end() ? Interfaces{} : known->second(record));
}

void FieldValidator::Shared(std::shared_ptr<Data>& data) {
    if (!data && m_Mark == FieldMark::NonEmpty) Fault("The record is null", ErrorCategory::Critical_NullReference);
    if (data && m_Visited.insert(data.get()).second)
        CheckRecord(DataClassOf(*data).fields, data.get(), InterfacesOf(*data));
}

void FieldValidator::Link(RefBase& link, const LinkType&) {
    if (m_Mark == FieldMark::NonEmpty && !link.Alive())
        Fault("The reference is null", ErrorCategory::Critical_NullReference);
}

void FieldValidator::Value(std::string& value) {
    if (ForbidsEmpty() && value.empty()) Fault("The text is empty", ErrorCategory::Critical_EmptyString);
}

bool FieldValidator::BeginList(size_t& size) {
    if (ForbidsEmpty() && size == 0) Fault("The list is empty", ErrorCategory::Critical_EmptyCollection);
    m_Path.emplace_back();
    return true;
}

// A vector is zero if all its numbers are, and negative if any is.
void FieldValidator::Numbers(std::span<float> values, const char*) {
    auto [least, most] = std::ranges::minmax(values);
    CheckNumber(least < 0 ? least : most);
}

void FieldValidator::CheckNumber(double value) {
    if (m_Mark == FieldMark::NonZero && value == 0) Fault("The value is zero", ErrorCategory::Critical_ZeroFound);
    if (m_Mark == FieldMark::NonNegative && value < 0) Fault("The value is negative", ErrorCategory::Critical_BadSetup);
}

bool FieldValidator::ForbidsEmpty() const {
    return m_Mark == FieldMark::NonEmpty || m_Mark == FieldMark::NonEmptyAllowNullObjects;
}

void FieldValidator::Fault(std::string text, ErrorCategory category) {
    Fault(std::make_shared<Error>(std::move(text), category));
}

void FieldValidator::Fault(std::shared_ptr<const IError> error) { m_Report(MkStr(m_Path, "."), std::move(error)); }

} // namespace library::Validation
