#pragma once

#include "engine/outside/remote_settings.h"
#include "library/values/option.h"
#include "services/remote/remote_config_data.h"

namespace services {

// Looks up typed values by key.
class IRemoteValues {
public:
    virtual ~IRemoteValues() = default;
    virtual Option<std::string> GetString(const std::string& key) const = 0;
    virtual Option<bool> GetBool(const std::string& key) const = 0;
    virtual Option<int64_t> GetLong(const std::string& key) const = 0;

    // Dispatches on the type: string, bool or number.
    template <class A>
    Option<A> Get(const std::string& key) const {
        if constexpr (std::is_same_v<A, bool>)
            return GetBool(key);
        else if constexpr (std::is_same_v<A, int64_t>)
            return GetLong(key);
        else
            return GetString(key);
    }
};

// The build's defaults. A value is found only when it is requested as its own type.
class LocalConfigValues final : public IRemoteValues {
public:
    RemoteSettings::Values values;

    LocalConfigValues() = default;
    // Throws on a duplicate key.
    explicit LocalConfigValues(const RemoteConfigData& configData);
    // Logs and rethrows an error in the build's text.
    static LocalConfigValues LoadDefaultConfig();

    Option<std::string> GetString(const std::string& key) const override { return Find<std::string>(key); }
    Option<bool> GetBool(const std::string& key) const override { return Find<bool>(key); }
    Option<int64_t> GetLong(const std::string& key) const override { return Find<int64_t>(key); }

private:
    template <class A>
    Option<A> Find(const std::string& key) const {
        const RemoteSettings::Value* found = values.Find(key);
        const A* value = found ? std::get_if<A>(found) : nullptr;
        return value ? Option<A>::Some(*value) : None::_;
    }
};

// The values that the external service has fetched and activated.
class RemoteFetched final : public IRemoteValues {
public:
    Option<std::string> GetString(const std::string& key) const override;
    Option<bool> GetBool(const std::string& key) const override;
    Option<int64_t> GetLong(const std::string& key) const override;
};

} // namespace services
