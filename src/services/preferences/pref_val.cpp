/*
 * Connects typed preferences to the engine's key-value store. Each factory function passes its key
 * and default, with a serializer, to Make, which uses the PrefStorage singleton of the
 * serializer's stored type: integer, float or text. The value's reads and writes then pass through
 * that serializer and end in PrefStorage's Get and Set.
 */
#include "services/preferences/pref_val.h"

#include "engine/data/preferences.h"
#include "library/core/log.h"

namespace services::PrefVal {

template <class StoreT>
const PrefStorage<StoreT>& PrefStorage<StoreT>::instance() {
    // Stored values keep a reference to this object, so it needs static lifetime.
    static const PrefStorage storage;
    return storage;
}

template <class StoreT>
void PrefStorage<StoreT>::Set(const std::string& key, const StoreT& a) const {
    if constexpr (std::is_same_v<StoreT, int32_t>)
        Preferences::SetInt(key, a);
    else if constexpr (std::is_same_v<StoreT, float>)
        Preferences::SetFloat(key, a);
    else
        Preferences::SetText(key, a);
    // Flushing in each call is what keeps IStoredValue's promise about the disk; without it, a
    // change could be lost if the program died.
    Preferences::Flush();
}

template <class StoreT>
Option<StoreT> PrefStorage<StoreT>::Get(const std::string& key) const {
    // A missing key must give none here, because StoredValue turns none into the preference's own
    // default.
    if (!Preferences::Has(key)) return None::_;
    if constexpr (std::is_same_v<StoreT, int32_t>)
        return Some::a(Preferences::Int(key));
    else if constexpr (std::is_same_v<StoreT, float>)
        return Some::a(Preferences::Float(key));
    else
        return Some::a(Preferences::Text(key));
}

// The member definitions are visible only in this source file, so each stored type must be
// instantiated here; Make with a fourth type would not link.
template class PrefStorage<int32_t>;
template class PrefStorage<float>;
template class PrefStorage<std::string>;

IStoredValue<int32_t> Int(std::string key, int32_t defaultValue) {
    return Make(std::move(key), defaultValue, IdentitySerializer<int32_t>::instance());
}
IStoredValue<uint32_t> UInt(std::string key, uint32_t defaultValue) {
    return Make(std::move(key), defaultValue, UIntSerializer::instance());
}
IStoredValue<float> Float(std::string key, float defaultValue) {
    return Make(std::move(key), defaultValue, IdentitySerializer<float>::instance());
}
// A stored integer other than 0 or 1 counts as unreadable, and the value then reads as the
// default.
IStoredValue<bool> Bool(std::string key, bool defaultValue) {
    return Make(std::move(key), defaultValue, BoolSerializer::instance());
}
IStoredValue<std::string> String(std::string key, std::string defaultValue) {
    return Make(std::move(key), std::move(defaultValue), IdentitySerializer<std::string>::instance());
}
IStoredValue<std::vector<std::string>> StringArray(std::string key, std::vector<std::string> defaultValue) {
    return Make(std::move(key), std::move(defaultValue), StringArraySerializer::instance());
}
IStoredValue<std::set<std::string>> StringSet(std::string key, std::set<std::string> defaultValue) {
    return Make(std::move(key), std::move(defaultValue), StringSetSerializer::instance());
}
IStoredValue<services::DateTime> DateTime(std::string key, services::DateTime defaultValue) {
    return Make(std::move(key), defaultValue, DateTimeSerializer::instance());
}

void LogSkippedElement(const std::string& key, const std::string& text) {
    Log::Error("Error parsing string set value: key=" + key + ", str=" + text + ". Skipping it.");
}

} // namespace services::PrefVal
