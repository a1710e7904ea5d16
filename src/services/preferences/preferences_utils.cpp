/*
 * Keeps booleans in the preference store as the integers 0 and 1, and tells whether a key belongs
 * to the program's own preferences by a fixed list and one prefix.
 */
#include "services/preferences/preferences_utils.h"

#include "engine/data/preferences.h"

#include <algorithm>

namespace services::PreferencesUtils {

namespace {

// Add every new preference here.
constexpr std::string_view ReservedKeys[] = {
    "1_day_player_action_rate_us",
    "3_days_rate_us",
    "ApplicationVersion",
    "CrossPromoAdWeights",
    "GrownUpsIcon",
    "HintsManagerJson",
    "InterstitialsShownTotal",
    "MoreAppsIcon",
    "MoreAppsIconInfo",
    "MoreAppsIconInfoVersion",
    "MoreAppsInfo",
    "MoreAppsVersion",
    "ads_watched_successfully",
    "banner_override_b",
    "first_open_date",
    "introPrivacyPopupShown",
    "last_rate_us_date",
    "needToSpawnCharactersIndexes",
    "rate_sessions_started",
    "servicesAppVersion",
    "servicesSessionCount",
    "spawnedAlreadyCharactersIndexes",
};
// A key that starts with this is reserved without being listed above.
constexpr std::string_view CachedDocumentPrefix = "Json_";

} // namespace

// The default goes through the same coding as stored values. A stored 2 gives false even if the
// default is true.
bool GetBool(std::string_view key, bool defaultValue) { return Preferences::Int(key, defaultValue ? 1 : 0) == 1; }
void SetBool(std::string_view key, bool value) { Preferences::SetInt(key, value ? 1 : 0); }

// The comparison is case-sensitive, and listed keys must match in full: "Json_x" is reserved,
// "json_x" isn't.
bool IsReservedKey(std::string_view key) {
    return key.starts_with(CachedDocumentPrefix) || std::ranges::count(ReservedKeys, key) > 0;
}

} // namespace services::PreferencesUtils
