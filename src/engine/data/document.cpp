/*
 * Turns records into JSON text and back by walking a class's field table: each field's transfer
 * function calls back into the writer or reader, which recurse for nested records and lists. The
 * writer only appends to one string. The reader keeps a cursor, m_At, that moves to a member or
 * item before it is read and returns to the enclosing value when that record or list ends. A value
 * of the wrong kind is noted as a fault, if faults are collected, and reading goes on.
 */
#include "engine/data/document.h"

#include "engine/records/data_class.h"

namespace engine {

// ---- writing

void DocumentWriter::Numbers(std::span<float> values, const char* names) {
    // Serves as opening brace and separator in one: the first member gets the brace, later ones a
    // comma.
    char before = '{';
    for (size_t i = 0; i < values.size(); i++) {
        (((m_Out += before) += '"') += names[i]) += "\":";
        AppendJsonNumber(m_Out, values[i]);
        before = ',';
    }
    m_Out += '}';
}

void DocumentWriter::Record(const FieldTable& table, void* record) {
    char before = '{';
    for (const Field& field : table.fields) {
        (((m_Out += before) += '"') += field.name) += "\":";
        field.ops->transfer(*this, field.In(record));
        before = ',';
    }
    // Without any fields the loop never wrote the opening brace, so it is added here to give {}.
    if (before == '{') m_Out += before;
    m_Out += '}';
}

// Nothing tracks which records were already written, so one that is shared from several places is
// written in full at each.
void DocumentWriter::Shared(std::shared_ptr<Data>& data) {
    if (!data) {
        m_Out += "null";
        return;
    }
    const DataClass& type = DataClassOf(*data);
    m_Out += "{\"$type\":";
    AppendJsonText(m_Out, type.name);
    for (const Field& field : type.fields.fields) {
        ((m_Out += ",\"") += field.name) += "\":";
        field.ops->transfer(*this, field.In(data.get()));
    }
    m_Out += '}';
}

std::string ToDocument(const Data& data) {
    std::string text;
    // The table's offsets count from the Data base, hence a Data pointer. The cast is needed
    // because archives take mutable records; the writer changes nothing.
    DocumentWriter(text).Record(DataClassOf(data).fields, const_cast<Data*>(&data));
    return text;
}

// ---- reading

void DocumentReader::Fault(const std::string& expected) const {
    if (!m_Faults) return;
    std::string name(m_At.Name());
    m_Faults->push_back("line " + std::to_string(m_At.Line()) + ": " + (name.empty() ? "" : name + ": ") + "expected " +
                        expected);
}

void DocumentReader::Value(bool& value) {
    if (!m_At.IsBool()) return Fault("true or false");
    value = m_At.Bool();
}
void DocumentReader::Value(int64_t& value) {
    if (!m_At.Number(value)) Fault("a whole number");
}
void DocumentReader::Value(uint64_t& value) {
    if (!m_At.Number(value)) Fault("a whole number, not below 0");
}
void DocumentReader::Value(float& value) {
    if (!m_At.Number(value)) Fault("a number");
}
void DocumentReader::Value(double& value) {
    if (!m_At.Number(value)) Fault("a number");
}
void DocumentReader::Value(std::string& value) {
    if (!m_At.Is(JsonKind::Text)) return Fault("a text");
    value = m_At.Text();
}

static bool ReadMembers(JsonValue record, std::span<float> values, std::string_view names) {
    bool fits = true;
    for (JsonValue member : record) {
        // A one-letter name gives its position, so "y" in "xyz" is 1. The length check keeps out
        // names such as "xy", which find would also match.
        size_t i = member.Name().size() == 1 ? names.find(member.Name()) : names.npos;
        fits &= i != names.npos && member.Number(values[i]);
    }
    return fits;
}

static bool ReadItems(JsonValue list, std::span<float> values) {
    bool fits = list.Size() <= values.size();
    // After an item fails, or if the list is too long, nothing more is stored. A shorter list
    // leaves the remaining values as they were.
    for (size_t i = 0; JsonValue item : list) fits = fits && item.Number(values[i++]);
    return fits;
}

// Parses a colour; it is opaque if the text has no alpha.
static bool ReadColor(std::string_view text, std::span<float> values) {
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return false;
    uint32_t color = 0;
    const char* end = text.data() + text.size();
    if (std::from_chars(text.data() + 1, end, color, 16).ptr != end) return false;
    // "#ee7a62" becomes 0xee7a62ff; the loop then takes the top byte first, so red is 238 / 255,
    // about 0.93.
    if (text.size() == 7) color = color << 8 | 255;
    for (size_t i = 0; i < 4; i++) values[i] = static_cast<float>(color >> (24 - 8 * i) & 255) / 255;
    return true;
}

// Also accepts [1, 2] for {"x":1,"y":2}, and colours as "#ee7a62" or "#ee7a6280".
void DocumentReader::Numbers(std::span<float> values, const char* names) {
    std::string_view letters(names, values.size());
    bool fits = m_At.Is(JsonKind::Record) ? ReadMembers(m_At, values, letters)
                : m_At.Is(JsonKind::List) ? ReadItems(m_At, values)
                                          : letters == "rgba" && ReadColor(m_At.Text(), values);
    if (!fits) Fault("numbers for " + std::string(letters));
}

void DocumentReader::Enumeration(int64_t& value, std::span<const EnumName> names) {
    // Numbers are what the writer stores; they are accepted without a check against the names.
    if (m_At.Number(value)) return;
    std::string known;
    for (const EnumName& name : names) {
        if (name.name == m_At.Text()) {
            value = name.value;
            return;
        }
        (known += known.empty() ? "" : ", ") += name.name;
    }
    Fault(names.empty() ? "a number" : "one of " + known);
}

bool DocumentReader::BeginList(size_t& size) {
    if (!m_At.Is(JsonKind::List)) {
        Fault("a list");
        return false;
    }
    size = m_At.Size();
    m_Lists.emplace_back(m_At, m_At.begin());
    return true;
}

// Ignores the index and steps the innermost list's iterator, so items must be requested in order,
// once each.
void DocumentReader::Item(size_t) {
    auto& next = m_Lists.back().second;
    m_At = *next;
    ++next;
}

void DocumentReader::EndList() {
    m_At = m_Lists.back().first;
    m_Lists.pop_back();
}

void DocumentReader::Record(const FieldTable& table, void* record) {
    if (!m_At.Is(JsonKind::Record)) return Fault("a record");
    JsonValue whole = m_At;
    size_t expected = 0; // members mostly come in the order of the fields
    for (JsonValue member : whole) {
        // With fields a, b, c and members a, c, the guess after a is b; the lookup then finds c,
        // and expected becomes 3.
        const Field* field = expected < table.fields.size() && table.fields[expected].name == member.Name()
                                 ? &table.fields[expected]
                                 : table.Find(member.Name());
        m_At = member;
        if (!field) {
            if (!m_IgnoresUnknown && !member.Name().starts_with('$')) Fault("no member of that name in this class");
            continue;
        }
        expected = static_cast<size_t>(field - table.fields.data()) + 1;
        field->ops->transfer(*this, field->In(record));
    }
    m_At = whole;
}

void DocumentReader::Link(RefBase&, const LinkType&) {
    if (!m_At.Text().empty()) Fault("no reference in a document of this kind");
}

void DocumentReader::Shared(std::shared_ptr<Data>& data) {
    if (m_At.Is(JsonKind::Null)) return data.reset();
    const DataClass* type = FindDataClass(m_At["$type"].Text());
    if (!type) return Fault("a record with a known \"$type\"");
    data = type->make();
    Record(type->fields, data.get());
}

void FromDocument(std::string text, Data& data) {
    Json json(std::move(text));
    if (!json.Root().Is(JsonKind::Record)) throw FormatError("the document isn't a record");
    // No faults are collected here, so unknown or mismatched members pass without a report.
    DocumentReader(json.Root()).Record(DataClassOf(data).fields, &data);
}

} // namespace engine
