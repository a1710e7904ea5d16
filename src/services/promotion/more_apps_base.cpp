/*
 * Decides whether the stored catalogue is current and, if not, downloads another with its
 * pictures. PreOpenInit waits for the server's version, and OnVersion compares it with the cached
 * one. A match or a failed request loads from disk; a difference goes through DownloadMainJson and
 * RequestPngs to DownloadedSuccessfull, which loads from disk too. Both ways end in Setup, with
 * m_MoreAppsInfo filled. m_RemoteVersion names the folder, so it has to be set before anything is
 * saved or loaded.
 */
#include "services/promotion/more_apps_base.h"

#include "engine/data/files.h"
#include "engine/data/preferences.h"
#include "engine/tasks/task.h"
#include "library/core/log.h"
#include "library/futures/promise.h"
#include "services/downloads/safe_paths.h"
#include "services/preferences/json_helpers.h"
#include "services/preferences/pref_val.h"

namespace services {
namespace {

constexpr const char* VersionKey = "MoreAppsVersion";
constexpr size_t LongestVersionBytes = 200; // a longer answer is some other page, such as a public network's login
constexpr size_t MaxApps = 500;             // in a catalogue; tens of thousands would freeze the game

// Shared by the page and its icon, so that both act on one request and the same answer.
std::optional<Future<Option<std::string>>> g_Version;

// The parameters are taken by value because the coroutine runs on after its caller has returned.
Task<> AskVersion(std::string url, FutureImpl<Option<std::string>> answer) {
    WebRequest request = WebRequest::Get(url);
    while (!request.Done()) co_await AfterTimeUpdate();
    // An answer of 200 bytes still counts; one of 201 is treated like a failed request.
    bool usable = request.Succeeded() && request.Body().size() <= LongestVersionBytes;
    answer.Complete(usable ? Option<std::string>(Some::a(request.Body())) : None::_);
}

} // namespace

Either<std::exception_ptr, MaServicesDataJson> MAServicesData::TryParseJson() {
    try {
        return Utils::LoadAndParseResource<MaServicesDataJson>("MoreAppsData");
    } catch (const std::exception&) {
        return Either<std::exception_ptr, MaServicesDataJson>::Left(std::current_exception());
    }
}

std::optional<MaServicesDataJson> MAServicesData::GetData() {
    auto parsed = TryParseJson();
    if (parsed.isRight()) return parsed.GetRightOrThrow();
    try {
        // An exception_ptr gives no access to its message, so it is thrown again to reach what().
        // The catch is sufficient, as TryParseJson stores nothing but std::exception and its
        // descendants.
        std::rethrow_exception(parsed.GetLeftOrThrow());
    } catch (const std::exception& error) {
        Log::Error(std::string("Exception while parsing MoreAppsData config: ") + error.what() + ".");
    }
    return std::nullopt;
}

MoreAppsBase::MoreAppsBase()
    : UniversalServerAdverts("MoreAppsInfo") {}

Future<Option<std::string>> MoreAppsBase::MoreAppsVersionFuture() {
    if (g_Version) return *g_Version;
    FutureImpl<Option<std::string>> answer;
    // Stored before the request starts, so calls made meanwhile get the same pending future.
    g_Version = answer;
    if (auto data = MAServicesData::GetData(); data && !data->MoreAppsVersionUrl.empty())
        AskVersion(data->MoreAppsVersionUrl, answer).Forget();
    return *g_Version;
}

void MoreAppsBase::ForgetVersion() { g_Version.reset(); }

std::string MoreAppsBase::GetCachedVersion() { return Preferences::Text(VersionKey); }
void MoreAppsBase::SetCachedVersion(const std::string& version) { PrefVal::String(VersionKey, "").Set(version); }

void MoreAppsBase::PreOpenInit() {
    // A second call while the answer is awaited would subscribe twice and could start two
    // downloads. The flag is set before subscribing, so that an answer already at hand can clear
    // it.
    if (std::exchange(m_AwaitsVersion, true)) return;
    Subscribe(MoreAppsVersionFuture(), [self = Ref(this)](const Option<std::string>& remote) {
        if (self) self->OnVersion(remote);
    });
}

void MoreAppsBase::OnVersion(const Option<std::string>& remote) {
    m_AwaitsVersion = false;
    if (remote) {
        m_RemoteVersion = *remote;
        // With remote "12" and cached "11" a download starts; with "12" in both the stored
        // catalogue is used.
        std::string cached = GetCachedVersion();
        bool useLocal = *remote == cached;
        Log::Info("More Apps: remote version - " + *remote + ", cached version - " + cached +
                  ", useLocal=" + (useLocal ? "True" : "False"));
        if (!useLocal) return DownloadMainJson(*remote);
    } else {
        Log::Info("More Apps: using local config because, request failed.");
    }
    LoadFromPersistentIfPossible();
}

void MoreAppsBase::DownloadMainJson(const std::string& version) {
    // On the way from OnVersion there is a value, since the version's address came from the same
    // resource.
    MaServicesDataJson data = MAServicesData::GetData().value();
    Stop(); // or the pictures of a download under way would count for this one
    m_JsonRequest = std::make_shared<JsonRequest<MoreAppsInfo>>(data.MoreAppsLink,
                                                                AppRequestInfo{data.MoreAppsName}.GetJson(), version);
    Request(m_JsonRequest);
}

void MoreAppsBase::RequestPngs(const MoreAppsInfo& info) {
    // A missing list and an empty one look alike in `info`, so the raw JSON is asked. Without a
    // list the download stops; with an empty one the main banner is still fetched.
    if (!Json(m_JsonRequest->GetJson()).Root()["AppList"].Is(JsonKind::List))
        return Stop(); // an empty list is a catalogue
    if (info.AppList.size() > MaxApps)
        throw FormatError("the catalogue has more than " + std::to_string(MaxApps) + " games");
    // Created even if all pictures come inline and no request is added.
    m_PngRequests.emplace();
    FetchPicture(info.MainBannerImageUrl, info.MainBannerImageBinary, "Main");
    FetchPicture(info.MainBannerIconUrl, info.MainBannerIconBinary, "MainIcon");
    for (const MoreAppsOtherApps& app : info.AppList) FetchPicture(app.IconUrl, app.IconBinary, app.Name);
}

void MoreAppsBase::FetchPicture(const std::string& url, const std::string& binary, const std::string& name) {
    if (binary.empty())
        AddPngRequest(url, name);
    else
        SaveFileFrom64(GetPersistentPath(), binary, name + ".png");
}

void MoreAppsBase::DownloadedSuccessfull() {
    // Recorded after the download, so an interrupted one leaves the old version cached and is
    // tried again. m_RemoteVersion was set in OnVersion before the download began.
    SetCachedVersion(m_RemoteVersion.value());
    LoadFromPersistentIfPossible();
}

std::filesystem::path MoreAppsBase::GetPersistentPath() const {
    // Without an answer from the server the cached version names the folder, which is how the last
    // catalogue is found offline.
    return DataFolder() / "MoreApps" / SafeFileName(m_RemoteVersion.value_or(GetCachedVersion()));
}

void MoreAppsBase::LoadFromPersistentIfPossible() {
    UseStored([this](const MoreAppsInfo& stored) {
        // Copied first, because Setup reads the member.
        m_MoreAppsInfo = stored;
        Setup();
    });
}

} // namespace services
