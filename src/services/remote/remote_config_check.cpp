#include "services/remote/remote_config_check.h"

#include "engine/data/resources.h"
#include "library/core/log.h"
#include "library/core/sequences.h"
#include "services/console/dev_console.h"
#include "services/remote/remote_config.h"

namespace services {

using Style = PopupMessage::MessageStyle;

// Returns the value with its type: "bool(True)".
static std::string Describe(const RemoteSettings::Found& found, const RemoteSettings::Value& defaultValue) {
    if (std::holds_alternative<int64_t>(defaultValue)) return "long(" + ToText(found.Long()) + ")";
    if (std::holds_alternative<bool>(defaultValue)) return "bool(" + ToText(found.Bool()) + ")";
    return "string(" + found.Text() + ")";
}

// Throws if the service has no value of the default's type.
static void CheckKey(const std::string& key, const RemoteSettings::Value& defaultValue) {
    RemoteSettings::Found found = RemoteSettings::Get(key);
    if (found.source != RemoteSettings::Source::Remote)
        throw ArgumentError("Config for " + key + " was not found in the remote, source=" +
                            (found.source == RemoteSettings::Source::Default ? "Default" : "Nowhere") +
                            ", config=" + Resources::LoadText(RemoteConfigData::ResourcePath).value_or(""));
    Log::Debug("Remote [" + key + "]: " + Describe(found, defaultValue) + ".");
}

void CheckRemoteConfig() {
    DevConsole& console = DevConsole::Instance();
    LocalConfigValues defaults = LocalConfigValues::LoadDefaultConfig();
    std::vector<std::string> problems;
    if (!RemoteConfig::instance().remoteFetched().isCompleted()) {
        problems.push_back("Remote config not yet fetched. Check internet connection.");
        console.ShowMessage("Try again!", "Remote config is not fetched yet, please check internet and try again!",
                            Style::Error);
    } else {
        for (const auto& [key, value] : defaults.values) {
            try {
                CheckKey(key, value);
            } catch (const std::exception& error) {
                problems.push_back("Exception while getting key " + key + ": " + error.what() + ".");
            }
        }
    }
    if (problems.empty()) return console.ShowMessage("Correct", "Remote config parsed successfully.", Style::Success);
    std::string text = "Errors while parsing remote config.: " + MkStr(problems, ", ");
    Log::Error(text);
    console.ShowMessage("Contact developer!", text, Style::Error);
}

} // namespace services
