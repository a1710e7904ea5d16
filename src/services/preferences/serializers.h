#pragma once

#include "library/values/option.h"

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

// Converters between typed values and the three types that the preference store holds. Their stored forms are in
// players' data folders and must not change.
namespace services {

template <class SourceT, class StoreT>
class ISerializer {
public:
    virtual ~ISerializer() = default;
    // Returns none if the stored form is unreadable.
    virtual Option<SourceT> Read(const StoreT& value) const = 0;
    virtual StoreT Write(const SourceT& value) const = 0;
};

template <class SourceT, class StoreT>
using SerializerPtr = std::shared_ptr<const ISerializer<SourceT, StoreT>>;

// The base of a serializer without configuration, of which one instance is enough.
template <class Self, class SourceT, class StoreT>
class SharedSerializer : public ISerializer<SourceT, StoreT> {
public:
    static SerializerPtr<SourceT, StoreT> instance() {
        static const auto shared = std::make_shared<Self>();
        return shared;
    }
};

// A point in time, without a time zone.
struct DateTime {
    int64_t ticks = 0; // 100 ns each, since the start of the year 1

    bool operator==(const DateTime&) const = default;
    std::string ToString() const { return std::to_string(ticks); }
};

namespace StoredText {

inline constexpr std::string_view ItemSeparator = "\u30AA";
inline constexpr std::string_view KeySeparator = "\u30AB";

// Splits at every separator, keeping empty pieces.
std::vector<std::string> Split(std::string_view text, std::string_view separator);
// Parses a decimal integer; allows white space around it and a sign.
Option<int64_t> ParseLong(std::string_view text);
Option<int32_t> ParseInt(std::string_view text);
// Parses an integer, or member names separated by commas, whose values are combined by bitwise or.
Option<int64_t> ParseEnum(std::string_view text, std::span<const EnumName> names);

} // namespace StoredText

template <class SourceT>
class IdentitySerializer final : public SharedSerializer<IdentitySerializer<SourceT>, SourceT, SourceT> {
public:
    Option<SourceT> Read(const SourceT& value) const override { return Some::a(value); }
    SourceT Write(const SourceT& value) const override { return value; }
};

// Flips the top bit, so that stored values keep their order.
class UIntSerializer final : public SharedSerializer<UIntSerializer, uint32_t, int32_t> {
public:
    Option<uint32_t> Read(const int32_t& value) const override;
    int32_t Write(const uint32_t& value) const override;
};

class BoolSerializer final : public SharedSerializer<BoolSerializer, bool, int32_t> {
public:
    Option<bool> Read(const int32_t& value) const override;
    int32_t Write(const bool& value) const override { return value ? 1 : 0; }
};

class DateTimeSerializer final : public SharedSerializer<DateTimeSerializer, DateTime, std::string> {
public:
    Option<DateTime> Read(const std::string& value) const override;
    std::string Write(const DateTime& value) const override { return std::to_string(value.ticks); }
};

template <class E>
class LambdaStringSerializer final : public ISerializer<E, std::string> {
public:
    LambdaStringSerializer(std::function<Option<E>(const std::string&)> read,
                           std::function<std::string(const E&)> write)
        : m_Read(std::move(read))
        , m_Write(std::move(write)) {}
    Option<E> Read(const std::string& value) const override { return m_Read(value); }
    std::string Write(const E& value) const override { return m_Write(value); }

private:
    std::function<Option<E>(const std::string&)> m_Read;
    std::function<std::string(const E&)> m_Write;
};

// Reading drops empty and unreadable items, and never fails. An item that contains the separator reads back as two.
template <class E>
class ArrayStringSerializer : public ISerializer<std::vector<E>, std::string> {
public:
    static constexpr std::string_view SEPARATOR = StoredText::ItemSeparator;

    explicit ArrayStringSerializer(SerializerPtr<E, std::string> serializer)
        : m_Serializer(std::move(serializer)) {}

    Option<std::vector<E>> Read(const std::string& value) const override {
        std::vector<E> items;
        for (const std::string& piece : StoredText::Split(value, SEPARATOR))
            if (Option<E> item = piece.empty() ? None::_ : m_Serializer->Read(piece)) items.push_back(*item);
        return Some::a(std::move(items));
    }
    std::string Write(const std::vector<E>& value) const override {
        std::string text;
        for (size_t i = 0; i < value.size(); i++) (text += i > 0 ? SEPARATOR : "") += m_Serializer->Write(value[i]);
        return text;
    }

private:
    SerializerPtr<E, std::string> m_Serializer;
};

class StringArraySerializer final : public ArrayStringSerializer<std::string> {
public:
    StringArraySerializer();
    static SerializerPtr<std::vector<std::string>, std::string> instance();
};

class StringSetSerializer final : public SharedSerializer<StringSetSerializer, std::set<std::string>, std::string> {
public:
    Option<std::set<std::string>> Read(const std::string& value) const override;
    std::string Write(const std::set<std::string>& value) const override;
};

// One unreadable entry makes the whole dictionary unreadable.
template <class K, class V>
class StringDictSerializer final : public ISerializer<std::map<K, V>, std::string> {
public:
    static constexpr std::string_view SEPARATOR = StoredText::KeySeparator;

    StringDictSerializer(SerializerPtr<K, std::string> keySerializer, SerializerPtr<V, std::string> valueSerializer)
        : m_Keys(std::move(keySerializer))
        , m_Values(std::move(valueSerializer)) {}

    Option<std::map<K, V>> Read(const std::string& value) const override {
        std::map<K, V> entries;
        for (const std::string& entry : *StringArraySerializer::instance()->Read(value)) {
            std::vector<std::string> parts = StoredText::Split(entry, SEPARATOR);
            if (parts.size() != 2) return None::_;
            Option<K> key = m_Keys->Read(parts[0]);
            Option<V> item = m_Values->Read(parts[1]);
            if (!key || !item) return None::_;
            entries.insert_or_assign(*key, *item);
        }
        return Some::a(std::move(entries));
    }
    std::string Write(const std::map<K, V>& value) const override {
        std::vector<std::string> entries;
        for (const auto& [key, item] : value)
            entries.push_back(m_Keys->Write(key) + std::string(SEPARATOR) + m_Values->Write(item));
        return StringArraySerializer::instance()->Write(entries);
    }

private:
    SerializerPtr<K, std::string> m_Keys;
    SerializerPtr<V, std::string> m_Values;
};

// Reads any integer, also one that names no member.
template <class E>
class EnumIntSerializer final : public SharedSerializer<EnumIntSerializer<E>, E, int32_t> {
public:
    Option<E> Read(const int32_t& value) const override { return Some::a(static_cast<E>(value)); }
    int32_t Write(const E& value) const override { return static_cast<int32_t>(value); }
};

// Writes the number; reads a number or member names.
template <class E>
class EnumStringSerializer final : public SharedSerializer<EnumStringSerializer<E>, E, std::string> {
public:
    Option<E> Read(const std::string& value) const override {
        return StoredText::ParseEnum(value, NamesOf<E>()).Map([](int64_t number) { return static_cast<E>(number); });
    }
    std::string Write(const E& value) const override { return std::to_string(static_cast<int64_t>(value)); }
};

template <class E>
class EnumIntArraySerializer final : public ArrayStringSerializer<E> {
public:
    explicit EnumIntArraySerializer(SerializerPtr<E, int32_t> serializer)
        : ArrayStringSerializer<E>(std::make_shared<LambdaStringSerializer<E>>(
              [serializer](const std::string& text) {
                  return StoredText::ParseInt(text).FlatMap([&](int32_t number) { return serializer->Read(number); });
              },
              [serializer](const E& value) { return std::to_string(serializer->Write(value)); })) {}
};

template <class E>
class EnumIntSetSerializer final : public SharedSerializer<EnumIntSetSerializer<E>, std::set<E>, std::string> {
public:
    Option<std::set<E>> Read(const std::string& value) const override {
        std::vector<E> items = *m_Serializer.Read(value);
        return Some::a(std::set<E>(items.begin(), items.end()));
    }
    std::string Write(const std::set<E>& value) const override {
        return m_Serializer.Write({value.begin(), value.end()});
    }

private:
    EnumIntArraySerializer<E> m_Serializer{EnumIntSerializer<E>::instance()};
};

} // namespace services
