#pragma once

#include "engine/data/json.h"
#include "engine/records/archive.h"
#include "engine/records/fields.h"

#include <concepts>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Writes a record as JSON in the save format: no whitespace, every field in declaration order, enums as numbers.
class DocumentWriter final : public Archive {
public:
    explicit DocumentWriter(std::string& out)
        : m_Out(out) {}

    void Value(bool& value) override { m_Out += value ? "true" : "false"; }
    void Value(int64_t& value) override { AppendJsonNumber(m_Out, value); }
    void Value(uint64_t& value) override { AppendJsonNumber(m_Out, value); }
    void Value(float& value) override { AppendJsonNumber(m_Out, value); }
    void Value(double& value) override { AppendJsonNumber(m_Out, value); }
    void Value(std::string& value) override { AppendJsonText(m_Out, value); }
    void Numbers(std::span<float> values, const char* names) override;
    void Enumeration(int64_t& value, std::span<const EnumName>) override { Value(value); }
    bool BeginList(size_t&) override {
        m_Out += '[';
        return true;
    }
    void Item(size_t index) override {
        if (index > 0) m_Out += ',';
    }
    void EndList() override { m_Out += ']'; }
    void Record(const FieldTable& table, void* record) override;
    void Link(RefBase&, const LinkType&) override { m_Out += "\"\""; } // references to live objects can't be stored
    void Shared(std::shared_ptr<Data>& data) override;

private:
    std::string& m_Out;
};

// Errors found while reading, each with its line and the expected value.
using Faults = std::vector<std::string>;

// Reads fields from JSON. Missing members keep their values. Unknown members, values of the wrong type and dangling
// references are appended to `faults`, or ignored if `faults` is null.
class DocumentReader : public Archive {
public:
    explicit DocumentReader(JsonValue value, Faults* faults = nullptr)
        : m_At(value)
        , m_Faults(faults) {}
    // Stops reporting unknown members, for documents that a newer program may have written.
    void IgnoreUnknownMembers() { m_IgnoresUnknown = true; }

    void Value(bool& value) override;
    void Value(int64_t& value) override;
    void Value(uint64_t& value) override;
    void Value(float& value) override;
    void Value(double& value) override;
    void Value(std::string& value) override;
    void Numbers(std::span<float> values, const char* names) override;
    void Enumeration(int64_t& value, std::span<const EnumName> names) override;
    void OutOfRange() override { Fault("a number that fits this field"); }
    bool BeginList(size_t& size) override;
    void Item(size_t index) override;
    void EndList() override;
    void Record(const FieldTable& table, void* record) override;
    void Link(RefBase& link, const LinkType& type) override;
    void Shared(std::shared_ptr<Data>& data) override;

protected:
    JsonValue At() const { return m_At; }
    void Fault(const std::string& expected) const;

private:
    JsonValue m_At;
    std::vector<std::pair<JsonValue, JsonValue::Iterator>> m_Lists; // the list, and its next item
    Faults* m_Faults;
    bool m_IgnoresUnknown = false;
};

template <class T>
    requires(!std::derived_from<T, Data>)
std::string ToDocument(const T& record) {
    static size_t usual = 0; // the previous document's size, to avoid reallocating during a save
    std::string text;
    text.reserve(usual);
    DocumentWriter writer(text);
    Transfer(writer, const_cast<T&>(record));
    usual = text.size();
    return text;
}
// Writes all fields of the record's dynamic type.
std::string ToDocument(const Data& data);

// Parses a record. Throws JsonError for malformed JSON, and FormatError if the root isn't a JSON object.
template <class T>
T FromDocument(std::string text) {
    Json json(std::move(text));
    if (!json.Root().Is(JsonKind::Record)) throw FormatError("the document isn't a record");
    T record{};
    DocumentReader reader(json.Root());
    Transfer(reader, record);
    return record;
}
void FromDocument(std::string text, Data& data);

} // namespace engine
