#pragma once

#include "library/futures/combinators.h"
#include "services/remote/config_value.h"
#include "services/remote/remote_values.h"

#include <memory>

namespace services {

// Settings that can change without a new version of the game:
//
//     static const RemoteConfigKey CanWatchAds{"CanWatchAds"};
//     if (RemoteConfig::instance().bool_().GetUnreliable(CanWatchAds)) ...
class RemoteConfig {
public:
    // Creates the instance on first use, with the build's defaults; with no defaults if their text is invalid.
    static RemoteConfig& instance();
    // Creates an instance that never fetches, and has only the build's defaults.
    static std::unique_ptr<RemoteConfig> WithoutRemote();
    // Makes the next use create a new instance; for tests.
    static void Reset();

    const ConfigValue<std::string>& string_() const { return m_Strings; }
    const ConfigValue<bool>& bool_() const { return m_Bools; }
    const ConfigValue<int64_t>& long_() const { return m_Longs; }

    // These never complete if the fetch fails.
    Future<Option<std::shared_ptr<IRemoteValues>>> remoteFetched() const { return m_Fetched; }
    Future<Unit> initialized() const {
        return Map(m_Fetched, [](const auto&) { return Unit::_; });
    }
    const LocalConfigValues& defaultValues() const { return *m_Defaults; }

    // Call once, with the fetched values. Completes `initialized()`.
    void Init(std::shared_ptr<IRemoteValues> fetched) const { m_FetchedPromise.Complete(Some::a(fetched)); }

private:
    using Fetched = Option<std::shared_ptr<IRemoteValues>>; // empty if there is no remote service
    RemoteConfig(Future<Fetched> fetched, Promise<Fetched> promise);
    template <class A>
    ConfigValue<A> Values() const;

    std::shared_ptr<const LocalConfigValues> m_Defaults;
    Future<Fetched> m_Fetched;
    Promise<Fetched> m_FetchedPromise;
    ConfigValue<std::string> m_Strings;
    ConfigValue<bool> m_Bools;
    ConfigValue<int64_t> m_Longs;
};

} // namespace services
