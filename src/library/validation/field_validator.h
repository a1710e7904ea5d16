#pragma once

#include "engine/records/fields.h"
#include "library/validation/errors.h"

#include <functional>
#include <map>
#include <set>

namespace library::Validation {

// Checks the marks (`NonEmpty` and others, see fields.h) on the fields of a component or record, at any depth, and
// calls each `Validate`. It doesn't follow references.
class FieldValidator final : private Archive {
public:
    // `path` is the field's path, such as "m_Sounds.2", or "" for the object itself.
    using Report = std::function<void(const std::string& path, std::shared_ptr<const IError> error)>;

    // A record that is stored by value has no run-time type. Add its class if it has a `Validate` or a blacklist.
    template <class T>
    void AddRecordType() {
        m_RecordTypes[&TableOf<T>()] = [](void* record) { return InterfacesOf(*static_cast<T*>(record)); };
    }

    void Check(Component& component, Report report);
    void Check(Data& data, Report report);

private:
    struct Interfaces {
        const ICustomValidation* custom = nullptr;
        const ICustomValidationServices* services = nullptr;
        const IValidationFieldsBlacklist* blacklist = nullptr;
    };
    template <class T>
    static Interfaces InterfacesOf(const T& object) {
        return {dynamic_cast<const ICustomValidation*>(&object),
                dynamic_cast<const ICustomValidationServices*>(&object),
                dynamic_cast<const IValidationFieldsBlacklist*>(&object)};
    }

    void Value(bool&) override {}
    void Value(int64_t& value) override { CheckNumber(static_cast<double>(value)); }
    void Value(uint64_t& value) override { CheckNumber(static_cast<double>(value)); }
    void Value(float& value) override { CheckNumber(value); }
    void Value(double& value) override { CheckNumber(value); }
    void Value(std::string& value) override;
    void Numbers(std::span<float> values, const char* names) override;
    void Enumeration(int64_t& value, std::span<const EnumName>) override { Value(value); }
    bool BeginList(size_t& size) override;
    void Item(size_t index) override { m_Path.back() = std::to_string(index); }
    void EndList() override { m_Path.pop_back(); }
    void Record(const FieldTable& table, void* record) override;
    void Link(RefBase& link, const LinkType& type) override;
    void Shared(std::shared_ptr<Data>& data) override;

    void CheckRecord(const FieldTable& table, void* record, const Interfaces& interfaces);
    void CallValidate(const Interfaces& interfaces);
    void CheckNumber(double value);
    bool ForbidsEmpty() const;
    void Fault(std::string text, ErrorCategory category);
    void Fault(std::shared_ptr<const IError> error);

    std::map<const FieldTable*, Interfaces (*)(void* record)> m_RecordTypes;
    Report m_Report;
    std::vector<std::string> m_Path;
    FieldMark m_Mark = FieldMark::None; // of the field being visited; it also applies to a list's items
    std::set<const Data*> m_Visited;    // shared records may form a cycle
};

} // namespace library::Validation
