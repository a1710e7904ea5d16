/*
 * Flattens a record into pairs of path and text. A field's transfer calls back into the lister
 * with the value it finds, and nested records and lists do so again for their contents. `m_Path`
 * holds the steps down to the current value, so whatever adds a step has to remove it afterwards.
 */
#include "engine/play/member_texts.h"

#include "engine/records/data_class.h"

namespace engine {

namespace {

class MemberLister final : public Archive {
public:
    std::vector<std::pair<std::string, std::string>> members;

    void Value(bool& value) override { Add(value ? "true" : "false"); }
    void Value(int64_t& value) override { Add(std::to_string(value)); }
    void Value(uint64_t& value) override { Add(std::to_string(value)); }
    void Value(float& value) override { Add(std::to_string(value)); }
    void Value(double& value) override { Add(std::to_string(value)); }
    void Value(std::string& value) override { Add(value); }
    // Each number gets a one-letter step: names "xyz" under m_Size give m_Size.x, m_Size.y and
    // m_Size.z. There must be a letter for each value.
    void Numbers(std::span<float> values, const char* names) override {
        for (size_t i = 0; i < values.size(); i++) {
            m_Path.emplace_back(1, names[i]);
            Value(values[i]);
            m_Path.pop_back();
        }
    }
    void Enumeration(int64_t& value, std::span<const EnumName> names) override {
        auto named = std::ranges::find(names, value, &EnumName::value);
        // A value without a name is listed as its number.
        Add(named == names.end() ? std::to_string(value) : std::string(named->name));
    }
    bool BeginList(size_t& size) override {
        // This step is reused: `Item` replaces "size" with each index, and `EndList` removes it. A
        // list of two gives m_Items.size, then paths under m_Items.0 and m_Items.1.
        m_Path.emplace_back("size");
        Add(std::to_string(size));
        return true;
    }
    void Item(size_t index) override { m_Path.back() = std::to_string(index); }
    void EndList() override { m_Path.pop_back(); }
    void Record(const FieldTable& table, void* record) override {
        for (const Field& field : table.fields) {
            m_Path.push_back(field.name);
            field.ops->transfer(*this, field.In(record));
            m_Path.pop_back();
        }
    }
    void Link(RefBase& link, const LinkType&) override { Add(link.Alive() ? link.Target()->Description() : "null"); }
    void Shared(std::shared_ptr<Data>& data) override {
        // Shared data adds no step of its own; its fields are listed directly below the field that
        // holds it.
        if (data)
            Record(DataClassOf(*data).fields, data.get());
        else
            Add("null");
    }

private:
    void Add(std::string text) {
        std::string path;
        // The steps "m_Items", "1", "m_Name" become m_Items.1.m_Name.
        for (const std::string& step : m_Path) path += (path.empty() ? "" : ".") + step;
        members.emplace_back(std::move(path), std::move(text));
    }

    std::vector<std::string> m_Path;
};

} // namespace

std::vector<std::pair<std::string, std::string>> MemberTexts(const FieldTable& table, void* record) {
    MemberLister lister;
    lister.Record(table, record);
    // A member of a local object isn't moved implicitly on return; without `std::move` the whole
    // list would be copied.
    return std::move(lister.members);
}

} // namespace engine
