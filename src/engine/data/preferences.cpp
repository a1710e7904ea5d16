#include "engine/data/preferences.h"

#include "engine/basics/console.h"
#include "engine/basics/ordered.h"
#include "engine/data/document.h"
#include "engine/data/files.h"

#include <future>
#include <optional>
#include <variant>

namespace engine {

namespace {

using Value = std::variant<int32_t, float, std::string>;
using Values = OrderedMap<std::string, Value>;
std::optional<Values> g_Values;
bool g_Changed = false;
std::future<void> g_Writing;

std::filesystem::path File() { return DataFolder() / "preferences.json"; }

struct Entry {
    std::string key, kind, text;
    RECORD(NoBase, key, kind, text)
};
struct Stored {
    std::vector<Entry> entries;
    RECORD(NoBase, entries)
};

Value FromEntry(const Entry& entry) {
    int32_t whole = 0;
    float number = 0;
    const char *begin = entry.text.data(), *end = begin + entry.text.size();
    if (entry.kind == "int" && std::from_chars(begin, end, whole).ec == std::errc()) return whole;
    if (entry.kind == "float" && std::from_chars(begin, end, number).ec == std::errc()) return number;
    return entry.text;
}

Entry ToEntry(const std::string& key, const Value& value) {
    if (auto* whole = std::get_if<int32_t>(&value)) return {key, "int", std::to_string(*whole)};
    if (auto* text = std::get_if<std::string>(&value)) return {key, "text", *text};
    Entry entry{key, "float", ""};
    AppendJsonNumber(entry.text, std::get<float>(value));
    return entry;
}

Values ReadValues() {
    Values values;
    std::error_code ignored;
    if (!std::filesystem::exists(File(), ignored)) return values;
    try {
        auto text = ReadFile(File());
        if (!text) throw FormatError("the file can't be opened");
        for (const Entry& entry : FromDocument<Stored>(*text).entries) values.Set(entry.key, FromEntry(entry));
    } catch (const std::exception& error) {
        Console::Write(Severity::Error, "the preferences can't be read and were reset: " + std::string(error.what()));
        SetAside(File(), "unreadable"); // or the next flush would replace it
    }
    return values;
}

Values& GetValues() {
    if (!g_Values) g_Values = ReadValues();
    return *g_Values;
}

template <class T>
T Get(std::string_view key, T fallback) {
    Value* value = GetValues().Find(std::string(key));
    T* typed = value ? std::get_if<T>(value) : nullptr;
    return typed ? *typed : fallback;
}

void Set(std::string_view key, Value value) {
    GetValues().Set(std::string(key), std::move(value));
    g_Changed = true;
}

// Waits for the write in progress, if any. If it failed, the next flush tries again.
void FinishWriting() {
    try {
        if (g_Writing.valid()) g_Writing.get();
    } catch (const std::exception& error) {
        Console::Write(Severity::Error, error.what());
        g_Changed = true;
    }
}

bool IsWriting() {
    return g_Writing.valid() && g_Writing.wait_for(std::chrono::seconds(0)) == std::future_status::timeout;
}

// Writes the changes, after the write in progress: an older text must not replace a newer one.
void StartWriting(std::launch policy) {
    if (!std::exchange(g_Changed, false)) return;
    Stored stored;
    for (const auto& entry : GetValues()) stored.entries.push_back(ToEntry(entry.key, entry.value));
    auto write = [before = std::move(g_Writing), file = File(), text = ToDocument(stored)] {
        if (before.valid()) before.wait();
        WriteFile(file, text);
    };
    g_Writing = std::async(policy, std::move(write));
}

} // namespace

bool Preferences::Has(std::string_view key) { return GetValues().Contains(std::string(key)); }
int32_t Preferences::Int(std::string_view key, int32_t fallback) { return Get(key, fallback); }
float Preferences::Float(std::string_view key, float fallback) { return Get(key, fallback); }
std::string Preferences::Text(std::string_view key, std::string fallback) { return Get(key, std::move(fallback)); }
void Preferences::SetInt(std::string_view key, int32_t value) { Set(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { Set(key, value); }
void Preferences::SetText(std::string_view key, std::string value) { Set(key, std::move(value)); }

void Preferences::Flush() {
    FinishWriting();
    StartWriting(std::launch::deferred);
    FinishWriting();
}

void Preferences::FlushInBackground() {
    if (!IsWriting()) FinishWriting();
    StartWriting(std::launch::async);
}

void Preferences::Reload() {
    FinishWriting();
    g_Values.reset();
    g_Changed = false;
}

} // namespace engine
