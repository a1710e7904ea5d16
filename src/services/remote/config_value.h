#pragma once

#include "library/core/log.h"
#include "library/futures/future_values.h"
#include "library/futures/tasks.h"
#include "library/values/option.h"

#include <functional>
#include <string>

namespace services {

// The key of a required setting: a missing value is logged as an error.
struct RemoteConfigKey {
    std::string key;
    std::string ToString() const { return key; }
};
// The key of a setting that may be missing.
struct RemoteConfigKeyOptional {
    std::string key;
    std::string ToString() const { return key; }
};

// The remote settings of one type, with getters that differ in how they wait for the fetch. A missing value reads as
// false, 0 or an empty string.
template <class A>
class ConfigValue {
public:
    using Read = std::function<Option<A>(const std::string& key)>;
    using ReadLater = std::function<Task<Option<A>>(const std::string& key)>;

    ConfigValue(Read getUnreliable, Read getLocal, ReadLater getRemote)
        : getUnreliable(std::move(getUnreliable))
        , getLocal(std::move(getLocal))
        , getRemote(std::move(getRemote)) {}

    // Returns immediately: the fetched value, or before the fetch the build's default.
    A GetUnreliable(const RemoteConfigKey& key) const {
        return Found("GetUnreliable", key.key, getUnreliable(key.key));
    }
    Option<A> GetUnreliableOpt(const RemoteConfigKeyOptional& key) const { return getUnreliable(key.key); }
    // Returns the build's default.
    A GetLocal(const RemoteConfigKey& key) const { return Found("GetLocal", key.key, getLocal(key.key)); }
    // Completes with the fetched value, which may never arrive.
    Task<A> GetRemote(const RemoteConfigKey& key) const { return WhenFound(getRemote(key.key), key.key); }
    Task<Option<A>> GetRemoteOpt(const RemoteConfigKeyOptional& key) const { return getRemote(key.key); }
    // Returns a reactive value: first the one available now, then the fetched one.
    IRxVal<A> GetReactive(const RemoteConfigKey& key) const {
        A now = GetUnreliable(key);
        return ToRxVal(ToFuture(GetRemote(key)), now);
    }
    IRxVal<Option<A>> GetReactive(const RemoteConfigKeyOptional& key) const {
        return ToRxVal(ToFuture(GetRemoteOpt(key)), GetUnreliableOpt(key));
    }

private:
    static A Found(const char* operation, const std::string& key, const Option<A>& value) {
        if (!value) Log::Error(std::string("Fetching ") + operation + " for key=" + key + ", but was not found.");
        return value.unsafeGet();
    }
    static Task<A> WhenFound(Task<Option<A>> reading, std::string key) {
        Option<A> value = co_await reading;
        co_return Found("GetRemote", key, value);
    }

    Read getUnreliable, getLocal;
    ReadLater getRemote;
};

// The same getters, for callers that always want a plain value.
inline namespace RemoteConfigExts {

template <class A>
IRxVal<A> ToReactiveConfig(const ConfigValue<A>& configValue, const RemoteConfigKey& key) {
    return configValue.GetReactive(key);
}
template <class A>
IRxVal<A> ToReactiveConfig(const ConfigValue<A>& configValue, const RemoteConfigKeyOptional& key,
                           std::type_identity_t<A> defaultValue) {
    return Map(configValue.GetReactive(key), [=](const Option<A>& found) { return found.GetOrElse(defaultValue); });
}

} // namespace RemoteConfigExts

} // namespace services
