/*
 * Builds the field tables through which objects are read, written and copied, pairing the names
 * that a macro turned into text with references to the fields.
 */
#include "engine/records/fields.h"

#include "engine/basics/errors.h"

namespace engine {

const Field* FieldTable::Find(std::string_view name) const {
    for (const Field& field : fields)
        if (field.name == name) return &field;
    return nullptr;
}

// Turns "NonZero(m_Speed)" into "m_Speed".
static std::string WithoutMark(std::string_view listed) {
    size_t open = listed.find('(');
    // In "NonZero(m_Speed)" the bracket is at 7 of 16 characters, so 16 - 7 - 2 = 7 are kept,
    // without the closing bracket.
    return std::string(open == listed.npos ? listed : listed.substr(open + 1, listed.size() - open - 2));
}

void FieldList::operator()(std::string_view names, std::initializer_list<FieldRef> fields) {
    std::vector<EnumName> split = SplitEnumNames(names);
    if (split.size() != fields.size()) throw ArgumentError("the listed names and fields differ in number");
    size_t i = 0;
    for (const FieldRef& field : fields) {
        // Measured in bytes on one instance, the offset holds for other objects of the same class.
        auto offset = static_cast<const char*>(field.at) - static_cast<const char*>(m_Object);
        m_Table.fields.push_back({WithoutMark(split[i++].name), static_cast<uint32_t>(offset), field.ops, field.mark});
        m_Table.links |= field.ops->links;
    }
}

} // namespace engine
