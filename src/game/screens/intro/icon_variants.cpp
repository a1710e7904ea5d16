#include "game/screens/intro/icon_variants.h"

#include "engine/data/preferences.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "services/analytics/analytics.h"
#include "services/analytics/analytics_manager.h"
#include "services/parents/grown_ups.h"
#include "services/preferences/pref_val.h"
#include "services/remote/remote_config.h"
#include "services/start/services.h"

namespace game {
namespace {

constexpr size_t VariantCount = 3;
constexpr float DownloadedIconScale = 1.35f;

struct IconTest {
    const char* key; // of the remote configuration, and of the preference that marks the report as sent
    const char* eventPrefix;

    std::string Variant() const { return RemoteConfig::instance().string_().GetUnreliable(RemoteConfigKey{key}); }
    // Any text but "B" and "C" counts as A.
    size_t Index() const { return Variant() == "B" ? 1 : Variant() == "C" ? 2 : 0; }
    void ReportOnce(Component& icon) const { icon.StartRoutine(Report(Variant())); }
    // The replacement reports for itself.
    template <class Icon>
    void ReplaceOrReport(Component& replacer, const Ref<SceneObject>& replacement) const {
        if (Index() == 0) return ReportOnce(replacer);
        Services& services = *Services::Instance;
        size_t place = Icon::Instance->Host().SiblingIndex();
        services.DestroyObject(Icon::Instance.Get(), true);
        SceneObject& icon = World::Copy(*replacement, services.Host().Find("UI"));
        icon.SetSiblingIndex(place);
        services.AddObject(icon.Get<Icon>());
    }

private:
    // The analytics backend drops events until it is ready.
    Routine Report(std::string seen) const {
        while (!AnalyticsManager::IsReady()) co_yield NextFrame;
        if (Preferences::Has(key)) co_return;
        Analytics::instance().LogEvent(eventPrefix + seen);
        PrefVal::String(key, "").Set(seen);
    }
};

constexpr IconTest GrownUpsTest{"GrownUpsIcon", "C_RC_GROWNUPSICON_UI_"};
constexpr IconTest MoreAppsTest{"MoreAppsIcon", "C_RC_MOREAPPSICON_UI_"};

} // namespace

FIELDS(GrownUpsIconABTest, Component, icons)
FIELDS(GrownUpsIconReplacer, Component, NonEmpty(grownUpsIconPrefab))
FIELDS(MoreAppsIconABTest, MoreAppsIcon, NonEmpty(iconTypeB), NonEmpty(iconTypeC))
FIELDS(MoreAppsIconReplacer, Component, NonEmpty(moreAppsIconPrefab))

void GrownUpsIconABTest::FirstFrameStep() {
    for (size_t i = 0; i < icons.size(); i++) icons[i]->SetActive(i == GrownUpsTest.Index());
    GrownUpsTest.ReportOnce(*this);
}

std::vector<ValidationError> GrownUpsIconABTest::Validate() const {
    if (icons.size() == VariantCount) return {};
    return {{"Wrong size of icons array.\nCurrent size: " + std::to_string(icons.size()) +
                 ",\nrequired size: " + std::to_string(VariantCount),
             this, ErrorCategory::Critical_BadSetup}};
}

void GrownUpsIconReplacer::FirstFrameStep() { GrownUpsTest.ReplaceOrReport<GrownUpsIcon>(*this, grownUpsIconPrefab); }
void MoreAppsIconReplacer::FirstFrameStep() { MoreAppsTest.ReplaceOrReport<MoreAppsIcon>(*this, moreAppsIconPrefab); }

void MoreAppsIconABTest::Setup() {
    if (size_t index = MoreAppsTest.Index(); index > 0) {
        m_Sprite->m_Sprite = index == 1 ? iconTypeB : iconTypeC;
        m_Sprite->Host().SetLocalScale(Vector3::One());
    } else if (ShowStoredPicture()) {
        m_Sprite->Host().SetLocalScale({DownloadedIconScale, DownloadedIconScale, 1});
    }
    MoreAppsTest.ReportOnce(*this);
    SetGuiObjects(true);
    m_Sprite->SetNativeSize();
}

COMPONENTS(GrownUpsIconABTest, GrownUpsIconReplacer, MoreAppsIconABTest, MoreAppsIconReplacer)

} // namespace game
