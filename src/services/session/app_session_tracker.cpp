/*
 * Stores a start counter in the preferences together with the version it belongs to, and updates
 * both on construction.
 */
#include "services/session/app_session_tracker.h"

#include "engine/data/preferences.h"
#include "engine/play/application.h"

namespace services {

static constexpr const char* APP_VERSION = "servicesAppVersion";
static constexpr const char* SESSION_COUNT = "servicesSessionCount";

AppSessionTracker& AppSessionTracker::instance() {
    static AppSessionTracker tracker;
    return tracker;
}

AppSessionTracker::AppSessionTracker() {
    // Must be compared before the version is overwritten below. After 7 starts of one version, the
    // first start of another gives 1, the next 2.
    bool isSameVersion = Preferences::Text(APP_VERSION) == Application::Version();
    Preferences::SetInt(SESSION_COUNT, isSameVersion ? Preferences::Int(SESSION_COUNT) + 1 : 1);
    Preferences::SetText(APP_VERSION, Application::Version());
}

int32_t AppSessionTracker::sessionCountForCurrentVersion() const { return Preferences::Int(SESSION_COUNT); }

} // namespace services
