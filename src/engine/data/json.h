#pragma once

#include "engine/basics/errors.h"

#include <charconv>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class JsonKind : uint8_t { Missing, Null, False, True, Number, Text, List, Record };

// One value of a read document, good as long as the document lives. Asked for what it isn't, a value gives false or an
// empty text, and asked for what isn't there, a missing value: readers check where it matters.
class JsonValue {
public:
    JsonValue() = default;

    JsonKind Kind() const;
    explicit operator bool() const { return Kind() != JsonKind::Missing; }
    bool Is(JsonKind kind) const { return Kind() == kind; }
    bool IsBool() const { return Is(JsonKind::True) || Is(JsonKind::False); }

    bool Bool() const { return Is(JsonKind::True); }
    std::string_view Text() const { return TextOf(JsonKind::Text); }
    // Exact for each type; false when it isn't a number that fits.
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
    std::string_view Name() const; // as a member of a record
    int Line() const;              // in the document, from 1

    // Over the items of a list, or the values of a record, which know their `Name`.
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
    std::string_view TextOf(JsonKind kind) const; // empty when it is of another kind
    const Json* m_Document = nullptr;
    uint32_t m_Node = 0;
};

// A fault in the text of a document, with its line.
struct JsonError : FormatError {
    JsonError(const std::string& message, int line)
        : FormatError("line " + std::to_string(line) + ": " + message)
        , line(line) {}
    int line;
};

// A parsed document. Reads in one pass without recursion; nesting is limited, so no text can exhaust the stack.
class Json {
public:
    static constexpr size_t MostNesting = 512;

    // Throws JsonError.
    explicit Json(std::string text);
    Json(Json&&) = delete;

    JsonValue Root() const { return JsonValue(this, 0); }

private:
    friend class JsonValue;
    friend class JsonParser;
    // Nodes stand in the order of the text, a container before what it holds.
    struct Node {
        JsonKind kind = JsonKind::Null;
        uint32_t begin = 0, length = 0;         // of its text or number; for a container, how many it holds
        uint32_t nameBegin = 0, nameLength = 0; // as a member
        uint32_t next = 0;                      // the node after it and all it holds
        uint32_t source = 0;                    // where it began, to tell its line
    };
    int LineAt(uint32_t position) const;
    std::string m_Text; // texts are unescaped in place
    std::vector<uint32_t> m_Lines;
    std::vector<Node> m_Nodes;
};

// Appends a text in quotes, with what JSON needs escaped.
void AppendJsonText(std::string& out, std::string_view text);
// The shortest form that reads back equal; 0 for numbers that aren't finite.
void AppendJsonNumber(std::string& out, float number);
void AppendJsonNumber(std::string& out, double number);
void AppendJsonNumber(std::string& out, int64_t number);
void AppendJsonNumber(std::string& out, uint64_t number);

} // namespace engine
