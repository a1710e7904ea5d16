/*
 * Answers lookups from the game's defaults, each of which a `remote.KEY` setting can override.
 * `SetDefaults` has to come before `Get`, since a key without a default is reported as missing
 * even if there is an override for it. `Fetch` and `Activate` simulate only the wait and its
 * failures; they change no value.
 */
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

// Nothing completes the temporary source, so whoever awaits this task needs a time limit of their
// own.
static Task<> Ask() { return Settings::Text("remote") == "never" ? TaskSource<>().GetTask() : Answer(); }

RemoteSettings::Timing RemoteSettings::GetTiming() { return g_Timing; }
void RemoteSettings::SetTiming(Timing timing) { g_Timing = timing; }

Task<> RemoteSettings::SetDefaults(Values defaults) {
    g_Defaults = std::move(defaults);
    co_return;
}

Task<> RemoteSettings::Fetch() { return Ask(); }
Task<> RemoteSettings::Activate() { return Ask(); }

// Throws if the text isn't such a value.
static RemoteSettings::Value ParseLike(const RemoteSettings::Value& known, const std::string& text) {
    // The default's type decides how the text is read: "12" becomes a number if the default is
    // one, but stays text if that is a string.
    if (std::holds_alternative<int64_t>(known)) return std::stoll(text);
    if (std::holds_alternative<bool>(known)) return text == "true";
    return text;
}

RemoteSettings::Found RemoteSettings::Get(std::string_view key) {
    const Value* known = g_Defaults.Find(std::string(key));
    if (!known) return {};
    const std::string& remote = Settings::Text("remote." + std::string(key));
    // An empty override counts as none, and the default is returned.
    return remote.empty() ? Found{Source::Default, *known} : Found{Source::Remote, ParseLike(*known, remote)};
}

} // namespace engine
