#include "services/downloads/cached_json.h"

#include "engine/data/files.h"
#include "engine/outside/web_request.h"
#include "library/core/log.h"
#include "library/core/texts.h"
#include "services/downloads/safe_paths.h"
#include "services/downloads/web_request_helpers.h"

#include <cstdlib>

namespace services {

namespace {

std::vector<std::string> AuthorizationFor(const std::string& url) {
    const char* basicAuthCredentials = std::getenv("MEDVALE_BASIC_AUTH");
    if (!basicAuthCredentials || !*basicAuthCredentials || !WebAddress::IsConfidential(url)) return {};
    return {std::string("Authorization: Basic ") + basicAuthCredentials};
}

} // namespace

Option<std::filesystem::path> CachedJsonFile::CachePath() const {
    if (IsSafeRelativePath(m_FileName)) return Some::a(DataFolder() / "CachedTexts" / (m_FileName + ".json"));
    Log::Error("CachedJson: the file name " + m_FileName + " leaves its folder.");
    return None::_;
}

bool CachedJsonFile::TryLoadLocally(const Reader& read) const {
    Option<std::filesystem::path> path = CachePath();
    std::error_code ignored;
    if (!path || !std::filesystem::exists(*path, ignored)) return false;
    std::optional<std::string> text = ReadFile(*path);
    if (!text) Log::Exception(std::make_exception_ptr(Exception("can't read " + path->string())));
    return text && TryDeserializeOrLog(*text, read);
}

Task<bool> CachedJsonFile::TryLoadFromRemote(CachedJsonFile file, std::string url, Reader read) {
    Option<std::filesystem::path> path = file.CachePath();
    if (!path) co_return false;
    Task<Option<std::string>> download = WebRequestHelpers::Get(url, 0, {}, AuthorizationFor(url));
    Option<std::string> text = co_await download;
    if (!text || !file.TryDeserializeOrLog(*text, read)) co_return false;
    try {
        WriteFile(*path, *text);
    } catch (const std::exception&) { // the caller still gets the document
        Log::Exception(std::current_exception());
    }
    co_return true;
}

bool CachedJsonFile::TryDeserializeOrLog(const std::string& text, const Reader& read) const {
    try {
        Json json(IsNullOrWhitespace(text) ? "null" : text);
        if (!json.Root().Is(JsonKind::Null)) {
            read(json.Root());
            return true;
        }
        Log::Error("Could not parse json of file " + m_FileName + ".");
    } catch (const FormatError&) {
        Log::Exception(std::current_exception());
    }
    return false;
}

} // namespace services
