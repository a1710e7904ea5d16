#include "services/remote/remote_config_data.h"

#include "engine/data/json.h"
#include "engine/data/resources.h"
#include "library/core/log.h"

namespace services {

namespace {

constexpr std::string_view JsonEnding = ".json";

// Reads a member whose value must have the expected type.
template <class Read>
auto ReadMember(JsonValue entry, const std::string& key, const char* member, Read&& read) {
    JsonValue value = entry[member];
    if (!value) throw FormatError("Tried parsing " + key + ", but could not find key " + member + ".");
    auto found = read(value);
    if (!found) throw FormatError("Tried parsing " + key + ", but " + member + " was not of correct type.");
    return *found;
}

std::optional<std::string> AsText(JsonValue value) {
    return value.Is(JsonKind::Text) ? std::optional<std::string>(value.Text()) : std::nullopt;
}
template <class N>
std::optional<N> AsNumber(JsonValue value) {
    N number = 0;
    return value.Number(number) ? std::optional(number) : std::nullopt;
}
std::optional<bool> AsBool(JsonValue value) { return value.IsBool() ? std::optional(value.Bool()) : std::nullopt; }

std::string WithTextOfFile(std::string value) {
    if (!value.ends_with(JsonEnding)) return value;
    auto text = Resources::LoadText(value.substr(0, value.size() - JsonEnding.size()));
    if (text) return *text;
    Log::Error("Error trying to get file `" + value + "`: there is no such text");
    throw KeyNotFoundError("there is no text " + value);
}

RemoteConfigData::KeyAndValue ReadEntry(JsonValue entry) {
    using enum RemoteConfigData::ValueType;
    RemoteConfigData::KeyAndValue read;
    read.Key = ReadMember(entry, "an entry", "Key", AsText);
    read.Type = static_cast<RemoteConfigData::ValueType>(ReadMember(entry, read.Key, "Type", AsNumber<int32_t>));
    switch (read.Type) {
    case Bool: read.BoolValue = ReadMember(entry, read.Key, "BoolValue", AsBool); return read;
    case Long: read.LongValue = ReadMember(entry, read.Key, "LongValue", AsNumber<int64_t>); return read;
    case String: read.StringValue = WithTextOfFile(ReadMember(entry, read.Key, "StringValue", AsText)); return read;
    }
    throw OutOfRangeError(read.Key + " has no type of number " + ToText(read.Type));
}

} // namespace

std::string RemoteConfigData::KeyAndValue::ToString() const {
    return "[Key=" + Key + ", Type=" + ToText(static_cast<int32_t>(Type)) + ", StringValue=" + StringValue +
           ", LongValue=" + ToText(LongValue) + ", BoolValue=" + ToText(BoolValue) + "]";
}

RemoteConfigData RemoteConfigData::Parse(std::string text) {
    Json json(std::move(text));
    RemoteConfigData data;
    JsonValue entries = json.Root()["m_Data"];
    if (!entries.Is(JsonKind::List)) throw FormatError("expected a list \"m_Data\"");
    for (JsonValue entry : entries) data.m_Data.push_back(ReadEntry(entry));
    return data;
}

RemoteConfigData RemoteConfigData::LoadDefaultConfig() {
    auto text = Resources::LoadText(ResourcePath);
    if (!text) throw KeyNotFoundError(std::string("there is no text ") + ResourcePath);
    return Parse(*text);
}

} // namespace services
