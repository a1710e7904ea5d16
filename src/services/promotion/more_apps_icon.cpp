/*
 * Brings up the button to the more-apps page once its picture is available. FirstFrameStep hides
 * the icon and waits for the version that the page uses too; Init then loads the stored picture or
 * downloads one. Both ways lead to Setup, where MoreAppsIcon withdraws its reason for hiding if
 * the picture can be loaded. The cached version and folder are separate from the catalogue's, so
 * either can be updated without the other.
 */
#include "services/promotion/more_apps_icon.h"

#include "engine/data/files.h"
#include "engine/data/preferences.h"
#include "engine/objects/component_class.h"
#include "services/analytics/analytics.h"
#include "services/downloads/safe_paths.h"
#include "services/downloads/stored_pictures.h"
#include "services/elements/gui_elements_manager.h"
#include "services/preferences/pref_val.h"
#include "services/promotion/more_apps.h"
#include "services/sound/interface_sound.h"

namespace services {
namespace {

constexpr const char* VersionKey = "MoreAppsIconInfoVersion";
constexpr const char* FileName = "Icon.png";

} // namespace

FIELDS(MoreAppsIcon, MoreAppsIconBase, NonEmpty(m_Sprite))
OPERATIONS(MoreAppsIcon, MoreAppsIconBase, OpenStore)

MoreAppsIconBase::MoreAppsIconBase()
    : UniversalServerAdverts("MoreAppsIconInfo") {}

std::string MoreAppsIconBase::GetCachedVersion() { return Preferences::Text(VersionKey); }
void MoreAppsIconBase::SetCachedVersion(const std::string& version) { PrefVal::String(VersionKey, "").Set(version); }

void MoreAppsIconBase::SetGuiObjects(bool visible) {
    // The status is a reason for hiding, so it is the opposite of `visible`.
    GuiElementsManager::Instance->SetElementStatus("MoreAppsIcon", "Creator", !visible);
}

void MoreAppsIconBase::FirstFrameStep() {
    SetGuiObjects(false);
    Subscribe(MoreAppsBase::MoreAppsVersionFuture(), [self = Ref(this)](const Option<std::string>& version) {
        if (!self) return; // a variant has replaced this icon
        // Unlike the page, the icon doesn't turn to its stored picture when the request failed:
        // "-" differs from a cached "12", so Init starts a download under "-".
        self->m_RemoteVersion = version.GetOrElse(std::string("-"));
        self->Init();
    });
}

void MoreAppsIconBase::Init() {
    // An empty version would equal a cache in which nothing has been stored yet, and so is sent to
    // the download.
    if (!m_RemoteVersion.empty() && m_RemoteVersion == GetCachedVersion())
        LoadFromPersistentIfPossible();
    else
        DownloadMainJson(m_RemoteVersion);
}

void MoreAppsIconBase::DownloadMainJson(const std::string& version) {
    MaServicesDataJson data = MAServicesData::GetData().value();
    m_JsonRequest = std::make_shared<JsonRequest<MoreAppsIconInfo>>(
        data.MoreAppsIconLink, AppRequestInfo{data.MoreAppsName}.GetJson(), version);
    Request(m_JsonRequest);
}

void MoreAppsIconBase::RequestPngs(const MoreAppsIconInfo& info) {
    // The picture comes inline or not at all; this record has no address to fetch it from.
    if (info.IconBinary.empty()) return Stop();
    m_PngRequests.emplace();
    SaveFileFrom64(GetPersistentPath(), info.IconBinary, FileName);
}

void MoreAppsIconBase::DownloadedSuccessfull() {
    SetCachedVersion(m_RemoteVersion);
    LoadFromPersistentIfPossible();
}

std::filesystem::path MoreAppsIconBase::GetPersistentPath() const {
    // The cached version isn't needed here: stored data is loaded when both versions are equal, or
    // after a download has made them so.
    return DataFolder() / "MoreAppsIconInfo" / SafeFileName(m_RemoteVersion);
}

void MoreAppsIconBase::LoadFromPersistentIfPossible() {
    UseStored([this](const MoreAppsIconInfo& stored) {
        m_MoreAppsIconInfo = stored;
        Setup();
    });
}

void MoreAppsIcon::Setup() {
    // Without a picture the icon keeps its reason for being hidden. The native size is taken last,
    // since it depends on the sprite just assigned.
    if (!ShowStoredPicture()) return;
    SetGuiObjects(true);
    m_Sprite->SetNativeSize();
}

bool MoreAppsIcon::ShowStoredPicture() {
    std::shared_ptr<Texture> texture = LoadPersistentImage(GetPersistentPath(), FileName);
    if (!texture) return false;
    // m_Downloaded owns the sprite, while the graphic gets a plain pointer to it.
    m_Downloaded = WholeSprite(std::move(texture));
    m_Sprite->m_Sprite = m_Downloaded.get();
    return true;
}

void MoreAppsIcon::OpenStore() {
    PlayClick(&Host());
    Analytics::instance().LogEvent("MA_Open");
    MoreApps::Instance->OpenStore();
}

COMPONENTS(MoreAppsIcon)

} // namespace services
