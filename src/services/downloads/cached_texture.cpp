#include "services/downloads/cached_texture.h"

#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "engine/drawing/image_texture.h"
#include "engine/drawing/untrusted_image.h"
#include "library/core/log.h"
#include "services/downloads/safe_paths.h"
#include "services/downloads/stored_pictures.h"
#include "services/downloads/web_request_helpers.h"
#include "services/preferences/pref_val.h"
#include "services/preferences/preferences_utils.h"

#include <map>

namespace services {

namespace {

CachedTexture::Result TryLoadFromResources(const std::string& path, const Cancellation& cancellation) {
    if (cancellation.IsCancelled()) throw CancelledError();
    Ref<Texture> texture = Resources::Load<Texture>(path);
    if (!texture) return None::_;
    return Some::a(std::shared_ptr<Texture>(texture.Get(), [](Texture*) {})); // Resources owns it
}

} // namespace

CachedTexture::CachedTexture(std::string imageId)
    : m_ImageId(std::move(imageId))
    , m_VersionPref(PrefVal::UInt(m_ImageId, 0)) {}

CachedTexture& CachedTexture::GetOrCreate(const std::string& fileName) {
    static auto& cache = *new std::map<std::string, CachedTexture>;
    auto found = cache.find(fileName);
    return (found != cache.end() ? found : cache.emplace(fileName, CachedTexture(fileName)).first)->second;
}

bool CachedTexture::CheckId() const {
    if (IsSafeRelativePath(m_ImageId) && !PreferencesUtils::IsReservedKey(m_ImageId)) return true;
    Log::Error("CachedTexture: the id " + m_ImageId + " leaves its folder or is the key of another preference.");
    return false;
}

std::filesystem::path CachedTexture::CachePath() const {
    return DataFolder() / "CachedTextures" / (m_ImageId + ".png");
}

Task<CachedTexture::Result> CachedTexture::TryLoadCurrentLocal(LocalContent localContent,
                                                               Cancellation cancellation) const {
    if (!CheckId()) co_return None::_;
    if (auto cached = LoadStoredPicture(CachePath())) co_return Some::a(cached);
    co_return TryLoadFromResources(localContent.resourcePath, cancellation);
}

Task<CachedTexture::Result> CachedTexture::LoadAndCache(RemoteContent image, Option<LocalContent> maybeLocalDefault,
                                                        Cancellation cancellation) const {
    if (!CheckId()) co_return None::_;
    if (m_VersionPref.Get() == image.version)
        if (auto cached = LoadStoredPicture(CachePath())) co_return Some::a(cached);
    if (maybeLocalDefault && maybeLocalDefault->version == image.version)
        co_return TryLoadFromResources(maybeLocalDefault->resourcePath, cancellation);
    Task<Result> download = TryLoadFromRemote(image, cancellation);
    co_return co_await download;
}

Task<CachedTexture::Result> CachedTexture::TryLoadFromRemote(RemoteContent image, Cancellation cancellation) const {
    Task<Option<std::string>> download = WebRequestHelpers::Get(image.url);
    Option<std::string> bytes = co_await download;
    if (!bytes) co_return None::_;
    Image pixels;
    try {
        pixels = DecodeUntrustedImage(*bytes);
    } catch (const FormatError& error) {
        WebRequestHelpers::LogDownloadError(image.url, error.what());
        co_return None::_;
    }
    if (!cancellation.IsCancelled()) SaveToLocalCache(pixels, image.version);
    std::shared_ptr<Texture> texture = std::make_shared<ImageTexture>(std::move(pixels));
    co_return Some::a(texture);
}

// The version is stored only after the whole file. A failure doesn't cost the caller its picture.
void CachedTexture::SaveToLocalCache(const Image& pixels, uint32_t version) const {
    try {
        WriteFile(CachePath(), pixels.ToPng());
        m_VersionPref.Set(version);
    } catch (const std::exception&) {
        Log::Exception(std::current_exception());
    }
}

} // namespace services
