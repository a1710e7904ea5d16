#include "services/remote/remote_config.h"

#include "library/core/log.h"

namespace services {

using FetchedValues = std::shared_ptr<IRemoteValues>;

static std::unique_ptr<RemoteConfig> g_Instance;

RemoteConfig& RemoteConfig::instance() {
    if (!g_Instance) g_Instance.reset(new RemoteConfig);
    return *g_Instance;
}

void RemoteConfig::Reset() { g_Instance.reset(); }

static std::shared_ptr<const LocalConfigValues> LoadDefaults() {
    try {
        return std::make_shared<LocalConfigValues>(LocalConfigValues::LoadDefaultConfig());
    } catch (...) { // in the log already; the game goes on
        return std::make_shared<LocalConfigValues>();
    }
}

RemoteConfig::RemoteConfig()
    : m_Defaults(LoadDefaults())
    , m_Fetched(Future<>::Async(m_FetchedPromise))
    , m_Strings(Values<std::string>())
    , m_Bools(Values<bool>())
    , m_Longs(Values<int64_t>()) {}

template <class A>
static Task<Option<A>> ReadRemote(Future<FetchedValues> fetched, std::string key) {
    FetchedValues values = co_await ToAsyncTask(fetched);
    co_return values->Get<A>(key);
}

// Once there are fetched values, the defaults aren't asked any more: the service outside knows them itself.
template <class A>
ConfigValue<A> RemoteConfig::Values() const {
    auto local = [defaults = m_Defaults](const std::string& key) { return defaults->Get<A>(key); };
    auto unreliable = [local, fetched = m_Fetched](const std::string& key) {
        auto values = fetched.value();
        return values ? (*values)->template Get<A>(key) : local(key);
    };
    auto remote = [fetched = m_Fetched](const std::string& key) { return ReadRemote<A>(fetched, key); };
    return ConfigValue<A>(unreliable, local, remote);
}

} // namespace services
