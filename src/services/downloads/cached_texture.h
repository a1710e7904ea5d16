#pragma once

#include "engine/drawing/texture.h"
#include "engine/tasks/task.h"
#include "services/downloads/cancellation.h"
#include "services/preferences/stored_value.h"

#include <filesystem>

namespace services {

struct IImageResource {};

// A picture on a server.
struct RemoteContent : IImageResource {
    std::string id; // names the cache file, and is the preference key of that file's version
    std::string url;
    uint32_t version = 0;

    RemoteContent(std::string id, std::string url, uint32_t version)
        : id(std::move(id))
        , url(std::move(url))
        , version(version) {}
};

// The built-in copy of one version of such a picture.
struct LocalContent : IImageResource {
    std::string id;
    std::string resourcePath;
    uint32_t version = 0;

    LocalContent() = default;
    LocalContent(std::string id, uint32_t version, std::string resourcePath)
        : id(std::move(id))
        , resourcePath(std::move(resourcePath))
        , version(version) {}
};

// Serves one picture from its cache file, its built-in copy or a download. Expected failures are logged and give none.
class CachedTexture {
public:
    using Result = Option<std::shared_ptr<Texture>>;

    // Returns the one instance for the id; it lives as long as the program.
    static CachedTexture& GetOrCreate(const std::string& fileName);

    // Loads the cached picture of any version, else the built-in copy.
    Task<Result> TryLoadCurrentLocal(LocalContent localContent, Cancellation cancellation = Cancellation()) const;
    // Loads the remote version from the first source that has it. A cancelled download runs to its end, but isn't
    // cached.
    Task<Result> LoadAndCache(RemoteContent image, Option<LocalContent> maybeLocalDefault,
                              Cancellation cancellation = Cancellation()) const;

private:
    explicit CachedTexture(std::string imageId);
    bool CheckId() const;
    std::filesystem::path CachePath() const;
    Task<Result> TryLoadFromRemote(RemoteContent image, Cancellation cancellation) const;
    void SaveToLocalCache(const Image& pixels, uint32_t version) const;

    std::string m_ImageId;
    IStoredValue<uint32_t> m_VersionPref;
};

} // namespace services
