#pragma once

#include "library/values/option.h"
#include "services/preferences/json_helpers.h"

#include <filesystem>
#include <functional>

namespace services {

// The part of CachedJson that doesn't depend on the record's type.
class CachedJsonFile {
public:
    // Throws if the document doesn't fit the record.
    using Reader = std::function<void(JsonValue root)>;

    explicit CachedJsonFile(std::string fileName)
        : m_FileName(std::move(fileName)) {}

    // Both return whether `read` accepted a document.
    bool TryLoadLocally(const Reader& read) const;
    static Task<bool> TryLoadFromRemote(CachedJsonFile file, std::string url, Reader read);

private:
    Option<std::filesystem::path> CachePath() const;
    bool TryDeserializeOrLog(const std::string& text, const Reader& read) const;

    std::string m_FileName;
};

// One downloaded JSON document, and a copy of the last readable one in the data folder. The caller chooses the source.
// Expected failures are logged and give none.
//
// If the environment variable MEDVALE_BASIC_AUTH is set, its Base64 credentials go with every download that others
// can't read: over https, or to this machine.
template <class TSerializable>
class CachedJson {
public:
    // `fileName` may name sub-folders.
    explicit CachedJson(std::string fileName)
        : m_File(std::move(fileName)) {}

    Task<Option<TSerializable>> TryLoadCurrentLocal() const {
        TSerializable value{};
        co_return m_File.TryLoadLocally(Into(value)) ? Some::a(value) : None::_;
    }
    // Doesn't fall back on the cached copy.
    Task<Option<TSerializable>> LoadAndCache(std::string url) const {
        TSerializable value{};
        Task<bool> load = CachedJsonFile::TryLoadFromRemote(m_File, url, Into(value));
        bool isLoaded = co_await load;
        co_return isLoaded ? Some::a(value) : None::_;
    }

private:
    static CachedJsonFile::Reader Into(TSerializable& value) {
        return [&value](JsonValue root) { value = JsonExts::ToObjectFaster<TSerializable>(root); };
    }

    CachedJsonFile m_File;
};

} // namespace services
