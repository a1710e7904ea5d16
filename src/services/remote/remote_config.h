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
    // Made on first use, with the build's defaults; without any, when their text is faulty.
    static RemoteConfig& instance();
    // One that waits for nobody: the build's defaults are all there is.
    static std::unique_ptr<RemoteConfig> WithoutRemote();
    // For tests: the next use makes a new one.
    static void Reset();

    const ConfigValue<std::string>& string_() const { return m_Strings; }
    const ConfigValue<bool>& bool_() const { return m_Bools; }
    const ConfigValue<int64_t>& long_() const { return m_Longs; }

    // Never complete when the fetch fails.
    Future<Option<std::shared_ptr<IRemoteValues>>> remoteFetched() const { return m_Fetched; }
    Future<Unit> initialized() const {
        return Map(m_Fetched, [](const auto&) { return Unit::_; });
    }
    const LocalConfigValues& defaultValues() const { return *m_Defaults; }

    // Once, by who has fetched them.
    void Init(std::shared_ptr<IRemoteValues> fetched) const { m_FetchedPromise.Complete(Some::a(fetched)); }

private:
    using Fetched = Option<std::shared_ptr<IRemoteValues>>; // none when nobody is asked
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
