#pragma once

#include "library/reactive/rx_ref.h"
#include "services/preferences/serializers.h"

#include <ranges>

namespace services {

// Stores values of one type by key.
template <class StoreT>
class ILocalStorage {
public:
    virtual ~ILocalStorage() = default;
    virtual void Set(const std::string& key, const StoreT& a) const = 0;
    virtual Option<StoreT> Get(const std::string& key) const = 0;
};

// A typed value under a preference key. Every read asks the store, and every change is on disk when `Set` returns.
// Copies share their subscribers; those are notified only of changes made through one of the copies.
template <class SourceT>
class IStoredValue : public IRxRef<SourceT> {
public:
    using IRxRef<SourceT>::IRxRef;
    SourceT Get() const { return this->value(); }
    void Set(const SourceT& value) const { this->value(value); }
};

void LogUnreadablePreference(const std::string& key, const std::string& stored, const std::string& defaultValue,
                             const std::type_info& source, const std::type_info& store);

// The state behind an IStoredValue.
template <class SourceT, class StoreT>
class StoredValue final : public SettableState {
public:
    // `localStorage` must outlive the value.
    StoredValue(std::string key, SourceT defaultValue, SerializerPtr<SourceT, StoreT> rw,
                const ILocalStorage<StoreT>& localStorage)
        : m_Key(std::move(key))
        , m_DefaultValue(std::move(defaultValue))
        , m_Serializer(std::move(rw))
        , m_Storage(localStorage) {}

    const Boxed& value() override {
        SourceT now = Read().GetOrElse(m_DefaultValue);
        return m_LastRead = Box<SourceT>(&now);
    }
    void value(const void* boxed) override {
        SourceT now = *static_cast<const SourceT*>(boxed);
        // An unreadable entry is replaced also by the default, or it would log an error at every read for good.
        if (Option<SourceT> known = Read(); known && IsUnchanged(*known, now)) return;
        m_Storage.Set(m_Key, m_Serializer->Write(now));
        ++m_Version;
        Submit(&now, Box<SourceT>);
    }
    RxVersion version() override { return m_Version; }

private:
    // Returns the default if nothing is stored, and none if the stored form is unreadable.
    Option<SourceT> Read() const {
        Option<StoreT> stored = m_Storage.Get(m_Key);
        if (!stored) return Some::a(m_DefaultValue);
        Option<SourceT> read = m_Serializer->Read(*stored);
        if (!read)
            LogUnreadablePreference(m_Key, ToText(*stored), TextOrName(m_DefaultValue), typeid(SourceT),
                                    typeid(StoreT));
        return read;
    }
    // Collections aren't compared: setting one always writes and notifies.
    static bool IsUnchanged(const SourceT& known, const SourceT& now) {
        if constexpr (std::ranges::range<SourceT> && !std::is_same_v<SourceT, std::string>)
            return false;
        else
            return Same(known, now);
    }

    std::string m_Key;
    SourceT m_DefaultValue;
    SerializerPtr<SourceT, StoreT> m_Serializer;
    const ILocalStorage<StoreT>& m_Storage;
    Boxed m_LastRead; // keeps the value alive that `value()` returned a reference to
    RxVersion m_Version;
};

} // namespace services
