#include "engine/outside/remote_settings.h"

#include "engine/basics/settings.h"
#include "engine/outside/answer_delay.h"

namespace engine {

static RemoteSettings::Timing g_Timing;
static RemoteSettings::Values g_Defaults;

std::string RemoteSettings::Found::Text() const {
    if (auto* number = std::get_if<int64_t>(&value)) return std::to_string(*number);
    if (auto* yes = std::get_if<bool>(&value)) return *yes ? "true" : "false";
    return std::get<std::string>(value);
}

static Task<> Answer() {
    co_await AfterAnswerDelay();
    if (Settings::Text("remote") == "fails") throw Exception("the settings server can't be reached");
}

static Task<> Ask() { return Settings::Text("remote") == "never" ? TaskSource<>().GetTask() : Answer(); }

RemoteSettings::Timing RemoteSettings::GetTiming() { return g_Timing; }
void RemoteSettings::SetTiming(Timing timing) { g_Timing = timing; }

Task<> RemoteSettings::SetDefaults(Values defaults) {
    g_Defaults = std::move(defaults);
    co_return;
}

Task<> RemoteSettings::Fetch() { return Ask(); }
Task<> RemoteSettings::Activate() { return Ask(); }

RemoteSettings::Found RemoteSettings::Get(std::string_view key) {
    const std::string& remote = Settings::Text("remote." + std::string(key));
    if (!remote.empty()) return {Source::Remote, remote};
    const Value* known = g_Defaults.Find(std::string(key));
    return known ? Found{Source::Default, *known} : Found{};
}

} // namespace engine
