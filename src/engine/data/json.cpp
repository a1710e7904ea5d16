#include "engine/data/json.h"

#include "engine/basics/console.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace engine {

class JsonParser {
public:
    explicit JsonParser(Json& document)
        : m_Document(document)
        , m_Text(document.m_Text)
        , m_Nodes(document.m_Nodes) {}

    void Run() {
        constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF"; // many editors begin a file with it
        if (m_Text.starts_with(ByteOrderMark)) m_At = ByteOrderMark.size();
        SkipBlanks();
        Value();
        while (!m_Open.empty()) Continue();
        SkipBlanks();
        if (m_At != m_Text.size()) Fail("nothing may follow the document");
    }

private:
    [[noreturn]] void Fail(const std::string& message) { throw JsonError(message, m_Document.LineAt(m_At)); }
    char Peek() const { return m_At < m_Text.size() ? m_Text[m_At] : '\0'; }

    void SkipBlanks() {
        while (m_At < m_Text.size() &&
               (m_Text[m_At] == ' ' || m_Text[m_At] == '\n' || m_Text[m_At] == '\t' || m_Text[m_At] == '\r'))
            m_At++;
    }

    // Parses what follows a value in a container: the next value, or the container's end.
    void Continue() {
        Json::Node& open = m_Nodes[m_Open.back()];
        char closing = open.kind == JsonKind::List ? ']' : '}';
        SkipBlanks();
        if (Peek() == closing) {
            m_At++;
            open.next = static_cast<uint32_t>(m_Nodes.size());
            m_Open.pop_back();
            return;
        }
        if (open.length > 0) {
            if (Peek() != ',') Fail(std::string("expected \",\" or \"") + closing + "\"");
            m_At++;
            SkipBlanks();
        }
        open.length++;
        if (open.kind == JsonKind::Record) Name();
        Value();
    }

    void Name() {
        if (Peek() != '"') Fail("expected a member's name in quotes");
        auto [begin, length] = ParseString();
        m_NameBegin = begin;
        m_NameLength = length;
        SkipBlanks();
        if (Peek() != ':') Fail("expected \":\" after a member's name");
        m_At++;
        SkipBlanks();
    }

    void Value() {
        Json::Node node{.nameBegin = m_NameBegin, .nameLength = m_NameLength, .source = m_At};
        m_NameLength = 0;
        char first = Peek();
        if (first == '{' || first == '[') {
            if (m_Open.size() == Json::MaxNesting) Fail("too deeply nested");
            m_At++;
            node.kind = first == '{' ? JsonKind::Record : JsonKind::List;
            m_Open.push_back(static_cast<uint32_t>(m_Nodes.size()));
        } else if (first == '"') {
            node.kind = JsonKind::Text;
            std::tie(node.begin, node.length) = ParseString();
        } else if (first == '-' || (first >= '0' && first <= '9')) {
            node.kind = JsonKind::Number;
            node.begin = m_At;
            Number();
            node.length = m_At - node.begin;
        } else {
            node.kind = Word();
        }
        node.next = static_cast<uint32_t>(m_Nodes.size() + 1);
        m_Nodes.push_back(node);
    }

    JsonKind Word() {
        static constexpr std::pair<std::string_view, JsonKind> words[] = {
            {"true", JsonKind::True}, {"false", JsonKind::False}, {"null", JsonKind::Null}};
        for (auto& [word, kind] : words)
            if (std::string_view(m_Text).substr(m_At, word.size()) == word) {
                m_At += static_cast<uint32_t>(word.size());
                return kind;
            }
        Fail("expected a value");
    }

    void Digits() {
        if (Peek() < '0' || Peek() > '9') Fail("expected a digit");
        while (Peek() >= '0' && Peek() <= '9') m_At++;
    }

    void Number() {
        if (Peek() == '-') m_At++;
        if (Peek() == '0' && m_At + 1 < m_Text.size() && std::isdigit(static_cast<unsigned char>(m_Text[m_At + 1])))
            Fail("a number can't begin with 0");
        Digits();
        if (Peek() == '.') {
            m_At++;
            Digits();
        }
        if (Peek() == 'e' || Peek() == 'E') {
            m_At++;
            if (Peek() == '+' || Peek() == '-') m_At++;
            Digits();
        }
    }

    // Unescapes in place: an escape is never shorter than what it stands for.
    std::pair<uint32_t, uint32_t> ParseString() {
        uint32_t begin = ++m_At, out = begin;
        for (;;) {
            if (m_At >= m_Text.size()) Fail("an unterminated string");
            char c = m_Text[m_At++];
            if (c == '"') break;
            if (static_cast<unsigned char>(c) < 0x20) Fail("a control character in a string");
            if (c == '\\')
                Escape(out);
            else
                m_Text[out++] = c;
        }
        return {begin, out - begin};
    }

    void Escape(uint32_t& out) {
        char c = Peek();
        m_At++;
        switch (c) {
        case '"':
        case '\\':
        case '/': m_Text[out++] = c; break;
        case 'b': m_Text[out++] = '\b'; break;
        case 'f': m_Text[out++] = '\f'; break;
        case 'n': m_Text[out++] = '\n'; break;
        case 'r': m_Text[out++] = '\r'; break;
        case 't': m_Text[out++] = '\t'; break;
        case 'u': Character(out); break;
        default: Fail("an unknown escape in a string");
        }
    }

    uint32_t FourDigits() {
        uint32_t code = 0;
        const char* begin = m_Text.data() + std::min<size_t>(m_At, m_Text.size());
        const char* end = m_Text.data() + std::min<size_t>(m_At + 4, m_Text.size());
        if (end - begin != 4 || std::from_chars(begin, end, code, 16).ptr != end)
            Fail("expected four digits after \\u");
        m_At += 4;
        return code;
    }

    void Character(uint32_t& out) {
        uint32_t code = FourDigits();
        if (code >= 0xD800 && code < 0xDC00 && m_Text.compare(m_At, 2, "\\u") == 0) {
            m_At += 2;
            uint32_t low = FourDigits();
            code = low >= 0xDC00 && low < 0xE000 ? 0x10000 + ((code - 0xD800) << 10) + (low - 0xDC00) : 0xFFFD;
        } else if (code >= 0xD800 && code < 0xE000) {
            code = 0xFFFD; // an unpaired surrogate
        }
        auto put = [&](uint32_t byte) { m_Text[out++] = static_cast<char>(byte); };
        if (code < 0x80) {
            put(code);
        } else if (code < 0x800) {
            put(0xC0 | code >> 6);
            put(0x80 | (code & 63));
        } else if (code < 0x10000) {
            put(0xE0 | code >> 12);
            put(0x80 | (code >> 6 & 63));
            put(0x80 | (code & 63));
        } else {
            put(0xF0 | code >> 18), put(0x80 | (code >> 12 & 63)), put(0x80 | (code >> 6 & 63)),
                put(0x80 | (code & 63));
        }
    }

    Json& m_Document;
    std::string& m_Text;
    std::vector<Json::Node>& m_Nodes;
    std::vector<uint32_t> m_Open;
    uint32_t m_At = 0, m_NameBegin = 0, m_NameLength = 0;
};

Json::Json(std::string text)
    : m_Text(std::move(text)) {
    if (m_Text.size() > UINT32_MAX) throw JsonError("too long", 1);
    for (size_t at = m_Text.find('\n'); at != std::string::npos; at = m_Text.find('\n', at + 1))
        m_Lines.push_back(static_cast<uint32_t>(at));
    m_Nodes.reserve(m_Text.size() / 16);
    JsonParser(*this).Run();
}

int Json::LineAt(uint32_t position) const {
    return static_cast<int>(std::ranges::lower_bound(m_Lines, position) - m_Lines.begin()) + 1;
}

JsonKind JsonValue::Kind() const { return m_Document ? m_Document->m_Nodes[m_Node].kind : JsonKind::Missing; }

std::string_view JsonValue::TextOf(JsonKind kind) const {
    if (!Is(kind)) return {};
    const Json::Node& node = m_Document->m_Nodes[m_Node];
    return std::string_view(m_Document->m_Text).substr(node.begin, node.length);
}

std::string_view JsonValue::Name() const {
    if (!m_Document) return {};
    const Json::Node& node = m_Document->m_Nodes[m_Node];
    return std::string_view(m_Document->m_Text).substr(node.nameBegin, node.nameLength);
}

int JsonValue::Line() const { return m_Document ? m_Document->LineAt(m_Document->m_Nodes[m_Node].source) : 0; }

size_t JsonValue::Size() const {
    return Is(JsonKind::List) || Is(JsonKind::Record) ? m_Document->m_Nodes[m_Node].length : 0;
}

JsonValue JsonValue::operator[](std::string_view name) const {
    if (Is(JsonKind::Record))
        for (JsonValue member : *this)
            if (member.Name() == name) return member;
    return {};
}

JsonValue JsonValue::At(size_t index) const {
    if (index >= Size()) return {};
    Iterator at = begin();
    for (; index > 0; index--) ++at;
    return *at;
}

JsonValue::Iterator JsonValue::begin() const { return Size() ? Iterator(m_Document, m_Node + 1) : end(); }
JsonValue::Iterator JsonValue::end() const {
    return m_Document ? Iterator(m_Document, m_Document->m_Nodes[m_Node].next) : Iterator(nullptr, 0);
}
JsonValue::Iterator& JsonValue::Iterator::operator++() {
    m_Node = m_Document->m_Nodes[m_Node].next;
    return *this;
}

void AppendJsonText(std::string& out, std::string_view text) {
    static constexpr auto escaped = [] {
        std::array<bool, 256> table{};
        std::fill_n(table.begin(), 0x20, true);
        table['"'] = table['\\'] = true;
        return table;
    }();
    out += '"';
    size_t plain = 0;
    for (size_t i = 0; i < text.size(); i++) {
        if (!escaped[static_cast<unsigned char>(text[i])]) continue;
        out.append(text, plain, i - plain);
        plain = i + 1;
        switch (text[i]) {
        case '"': out += "\\\""; break;
        case '\\': out += "\\\\"; break;
        case '\n': out += "\\n"; break;
        case '\r': out += "\\r"; break;
        case '\t': out += "\\t"; break;
        default:
            out += "\\u00";
            out += "0123456789abcdef"[text[i] >> 4 & 15];
            out += "0123456789abcdef"[text[i] & 15];
        }
    }
    out.append(text, plain);
    out += '"';
}

// Returns 0 for numbers that JSON can't represent.
template <class N>
static N Writable(N number) {
    if (std::isfinite(number)) return number == 0 ? 0 : number; // no minus zero
    Console::Write(Severity::Debug, "A number that isn't finite was written as 0.");
    return 0;
}

template <class N>
static void AppendNumber(std::string& out, N number) {
    char digits[32];
    if constexpr (std::is_floating_point_v<N>) number = Writable(number);
    out.append(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
}
void AppendJsonNumber(std::string& out, float number) { AppendNumber(out, number); }
void AppendJsonNumber(std::string& out, double number) { AppendNumber(out, number); }
void AppendJsonNumber(std::string& out, int64_t number) { AppendNumber(out, number); }
void AppendJsonNumber(std::string& out, uint64_t number) { AppendNumber(out, number); }

} // namespace engine
