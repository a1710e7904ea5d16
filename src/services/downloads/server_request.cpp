/*
 * Implements what one attempt does at its start, on success and before a retry, for pictures and
 * for JSON documents. A negotiator calls Run, stores the body through SetData, then calls
 * Completed; an exception from the last two fails the attempt. A JSON document can skip the
 * download, as Run first puts the cached text through the same Completed.
 */
#include "services/downloads/server_request.h"

#include "engine/drawing/image_texture.h"
#include "engine/drawing/untrusted_image.h"
#include "services/preferences/pref_val.h"

namespace services {

void ServerRequest::SetData(std::string bytes) {
    if (bytes.empty()) throw Exception("Empty data received");
    Data = std::move(bytes);
}

// Leaves Tries alone, or the count of retries would start again at each attempt and never run out.
void ServerRequest::Reset() {
    Data.clear();
    State = ServerRequestState::Initial;
}

bool PngRequest::Run() {
    Www = WebRequest::Get(m_Url);
    return true;
}

void PngRequest::Completed() {
    m_Texture = std::make_shared<ImageTexture>(DecodeUntrustedImage(Data));
    Www.reset();
}

void PngRequest::Reset() {
    ServerRequest::Reset();
    m_Texture = nullptr;
}

JsonRequestBase::JsonRequestBase(std::string url, std::string json, const std::string& version,
                                 const std::type_info& record)
    : m_Url(std::move(url))
    , m_IniJson(std::move(json))
    , m_CacheKey("Json_" + ReadableName(record) + "_" + version) {}

std::string JsonRequestBase::GetCached() const { return PrefVal::String(m_CacheKey, "").Get(); }
void JsonRequestBase::SaveCache(const std::string& json) const { PrefVal::String(m_CacheKey, "").Set(json); }

bool JsonRequestBase::Run() {
    if (CompleteFromCache()) return false;
    Www = WebRequest::PostForm(m_Url, "text", m_IniJson);
    return true;
}

bool JsonRequestBase::CompleteFromCache() {
    Data = GetCached();
    if (Data.empty()) return false;
    try {
        Completed();
        State = ServerRequestState::Completed;
        return true;
    } catch (const FormatError&) { // or the damaged entry would stop this version at every start
        SaveCache("");
        // Clears what the failed parse left, so that the download starts from a fresh state.
        Reset();
        return false;
    }
}

void JsonRequestBase::Completed() {
    // Parse first: if it throws, the unreadable text reaches neither m_Json nor the cache.
    Parse(Data);
    m_Json = Data;
    SaveCache(m_Json);
}

void JsonRequestBase::Reset() {
    ServerRequest::Reset();
    m_Json.clear();
}

} // namespace services
