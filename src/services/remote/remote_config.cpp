#include "services/remote/remote_config.h"

#include "library/core/log.h"

namespace services {

static std::unique_ptr<RemoteConfig> g_Instance;

RemoteConfig& RemoteConfig::instance() {
    if (!g_Instance) {
        auto [fetched, promise] = Future<>::AsyncTuple<Fetched>();
        g_Instance.reset(new RemoteConfig(fetched, promise));
    }
    return *g_Instance;
}

std::unique_ptr<RemoteConfig> RemoteConfig::WithoutRemote() {
    return std::unique_ptr<RemoteConfig>(new RemoteConfig(Future<Fetched>(Fetched()), {}));
}

void RemoteConfig::Reset() { g_Instance.reset(); }

static std::shared_ptr<const LocalConfigValues> LoadDefaults() {
    try {
        return std::make_shared<LocalConfigValues>(LocalConfigValues::LoadDefaultConfig());
    } catch (...) { // already logged; the game continues
        return std::make_shared<LocalConfigValues>();
    }
}

RemoteConfig::RemoteConfig(Future<Fetched> fetched, Promise<Fetched> promise)
    : m_Defaults(LoadDefaults())
    , m_Fetched(std::move(fetched))
    , m_FetchedPromise(std::move(promise))
    , m_Strings(Values<std::string>())
    , m_Bools(Values<bool>())
    , m_Longs(Values<int64_t>()) {}

template <class A, class Fetched, class Read>
static Task<Option<A>> WhenFetched(Future<Fetched> fetched, Read read, std::string key) {
    co_await ToAsyncTask(fetched);
    co_return read(key);
}

// After the fetch, the local defaults aren't consulted: the external service has its own copy of them.
template <class A>
ConfigValue<A> RemoteConfig::Values() const {
    auto local = [defaults = m_Defaults](const std::string& key) { return defaults->Get<A>(key); };
    auto unreliable = [local, fetched = m_Fetched](const std::string& key) {
        Fetched values = fetched.value().GetOrElse({});
        return values ? values->Get<A>(key) : local(key);
    };
    auto remote = [unreliable, fetched = m_Fetched](const std::string& key) {
        return WhenFetched<A>(fetched, unreliable, key);
    };
    return ConfigValue<A>(unreliable, local, remote);
}

} // namespace services
