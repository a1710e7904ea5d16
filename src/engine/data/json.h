#pragma once

#include "engine/basics/errors.h"

#include <charconv>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class JsonKind : uint8_t { Missing, Null, False, True, Number, Text, List, Record };

// A value in a parsed document, valid as long as its Json lives. Accessors never throw: a value of the wrong type gives
// false or an empty string, and a missing member gives a Missing value.
class JsonValue {
public:
    JsonValue() = default;

    JsonKind Kind() const;
    explicit operator bool() const { return Kind() != JsonKind::Missing; }
    bool Is(JsonKind kind) const { return Kind() == kind; }
    bool IsBool() const { return Is(JsonKind::True) || Is(JsonKind::False); }

    bool Bool() const { return Is(JsonKind::True); }
    std::string_view Text() const { return TextOf(JsonKind::Text); }
    // Parses the number exactly. Returns false if the value isn't a number or doesn't fit in N.
    template <class N>
    bool Number(N& number) const {
        std::string_view text = TextOf(JsonKind::Number);
        N read{};
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), read);
        if (text.empty() || error != std::errc() || end != text.data() + text.size()) return false;
        number = read;
        return true;
    }
    template <class N>
    N NumberOr(N fallback) const {
        Number(fallback);
        return fallback;
    }

    size_t Size() const; // of a list or record
    JsonValue operator[](std::string_view name) const;
    JsonValue At(size_t index) const;
    std::string_view Name() const; // its key, if it is a member of a record
    int Line() const;              // in the document, from 1

    // Iterates over a list's items or a record's values; `Name` returns each value's key.
    class Iterator {
    public:
        Iterator(const class Json* document, uint32_t node)
            : m_Document(document)
            , m_Node(node) {}
        JsonValue operator*() const { return JsonValue(m_Document, m_Node); }
        Iterator& operator++();
        bool operator==(const Iterator& other) const { return m_Node == other.m_Node; }

    private:
        const Json* m_Document;
        uint32_t m_Node;
    };
    Iterator begin() const;
    Iterator end() const;

private:
    friend class Json;
    JsonValue(const Json* document, uint32_t node)
        : m_Document(document)
        , m_Node(node) {}
    std::string_view TextOf(JsonKind kind) const; // empty if the value is of another kind
    const Json* m_Document = nullptr;
    uint32_t m_Node = 0;
};

// A syntax error, with its line.
struct JsonError : FormatError {
    JsonError(const std::string& message, int line)
        : FormatError("line " + std::to_string(line) + ": " + message)
        , line(line) {}
    int line;
};

// A parsed document. Parses in one pass without recursion, and limits nesting so that no input can overflow the stack.
class Json {
public:
    static constexpr size_t MaxNesting = 512;

    // Throws JsonError.
    explicit Json(std::string text);
    Json(Json&&) = delete;

    JsonValue Root() const { return JsonValue(this, 0); }

private:
    friend class JsonValue;
    friend class JsonParser;
    // Nodes are stored in document order, each container before its contents.
    struct Node {
        JsonKind kind = JsonKind::Null;
        uint32_t begin = 0, length = 0;         // of its string or number; a container's length is its item count
        uint32_t nameBegin = 0, nameLength = 0; // of its key
        uint32_t next = 0;                      // the first node after its subtree
        uint32_t source = 0;                    // its offset in the text, for line numbers
    };
    int LineAt(uint32_t position) const;
    std::string m_Text; // strings are unescaped in place
    std::vector<uint32_t> m_Lines;
    std::vector<Node> m_Nodes;
};

// Appends a quoted, escaped JSON string.
void AppendJsonText(std::string& out, std::string_view text);
// Appends the shortest form that parses back to the same value, or 0 if the number isn't finite.
void AppendJsonNumber(std::string& out, float number);
void AppendJsonNumber(std::string& out, double number);
void AppendJsonNumber(std::string& out, int64_t number);
void AppendJsonNumber(std::string& out, uint64_t number);

} // namespace engine
