#pragma once

#include "engine/records/fields.h"
#include "library/futures/future.h"
#include "library/values/either.h"
#include "services/downloads/universal_server_adverts.h"
#include "services/parents/kid_lock.h"

namespace services {

// The text resource "MoreAppsData". An empty MoreAppsVersionUrl means that there is no server.
struct MaServicesDataJson {
    std::string MoreAppsIconLink, MoreAppsVersionUrl, MoreAppsLink, MoreAppsName;
    std::string ToString() const { return MoreAppsName; }
    RECORD(NoBase, MoreAppsIconLink, MoreAppsVersionUrl, MoreAppsLink, MoreAppsName)
};

struct MAServicesData {
    // Logs an error and returns none if the resource can't be read.
    static std::optional<MaServicesDataJson> GetData();
    static Either<std::exception_ptr, MaServicesDataJson> TryParseJson();
};

// The body of both catalogue requests.
struct AppRequestInfo {
    std::string AppName;
    std::string OS = "Android"; // the server knows no other
    std::string GetJson() const { return ToDocument(*this); }
    RECORD(NoBase, AppName, OS)
};

// In both records a picture comes as an address, or inline as a PNG in Base64, which wins.
struct MoreAppsOtherApps {
    std::string Name, DescriptionKey, IconUrl, IconBinary, ClickUrl, VideoUrl;
    RECORD(NoBase, Name, DescriptionKey, IconUrl, IconBinary, ClickUrl, VideoUrl)
};
struct MoreAppsInfo {
    std::string CurAppName, CurOs, MainBannerAppName, MainBannerAppDescriptionKey, RateUrl;
    std::string MainBannerImageUrl, MainBannerImageBinary, MainBannerIconUrl, MainBannerIconBinary;
    std::string MainBannerClickUrl, MainBannerVideoUrl;
    std::vector<MoreAppsOtherApps> AppList;
    std::string Languages; // a language file as UTF-16 LE, in Base64
    RECORD(NoBase, CurAppName, CurOs, MainBannerAppName, MainBannerAppDescriptionKey, RateUrl, MainBannerImageUrl,
           MainBannerImageBinary, MainBannerIconUrl, MainBannerIconBinary, MainBannerClickUrl, MainBannerVideoUrl,
           AppList, Languages)
};

// Keeps the catalogue of a publisher's other games up to date, in a folder for each version.
class MoreAppsBase : public UniversalServerAdverts<MoreAppsInfo> {
public:
    // Returns the server's version, or None if the request failed. The first call of a run makes the request. Without a
    // server the future never completes.
    static Future<Option<std::string>> MoreAppsVersionFuture();
    // Lets the next call of MoreAppsVersionFuture ask again: for when the services end.
    static void ForgetVersion();

    void Init(Ref<IKidLock> gate) { kidLock = gate; }
    // Loads the stored catalogue, or downloads a newer one, as soon as the server's version is known.
    void PreOpenInit();
    void DownloadMainJson(const std::string& version) override;
    static std::string GetCachedVersion();
    static void SetCachedVersion(const std::string& version);

protected:
    MoreAppsBase();
    void RequestPngs(const MoreAppsInfo& info) override;
    void DownloadedSuccessfull() override;
    std::filesystem::path GetPersistentPath() const override;
    // Called whenever m_MoreAppsInfo has been loaded.
    virtual void Setup() {}

    Ref<IKidLock> kidLock;
    MoreAppsInfo m_MoreAppsInfo;

private:
    void OnVersion(const Option<std::string>& remote);
    void FetchPicture(const std::string& url, const std::string& binary, const std::string& name);
    void LoadFromPersistentIfPossible();

    std::optional<std::string> m_RemoteVersion;
    bool m_AwaitsVersion = false;
};

} // namespace services
