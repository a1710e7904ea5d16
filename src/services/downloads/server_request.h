#pragma once

#include "engine/data/document.h"
#include "engine/outside/web_request.h"
#include "layers.h"

#include <optional>

namespace engine {
class Texture;
}

namespace services {

// `Initial` also covers downloading and waiting for a retry; a poller sees `Error` only when the last attempt has
// failed.
enum class ServerRequestState : int32_t { Initial, Completed, Error };
ENUM_NAMES(ServerRequestState, Initial, Completed, Error)

struct ServerRequestConstant {
    static constexpr int32_t DefaultTries = 4;     // retries after the first attempt
    static constexpr int32_t defaultRetryWait = 3; // seconds of game time
};

// One download that a UniversalServerNegotiator runs and retries.
class ServerRequest {
public:
    std::optional<WebRequest> Www; // the current attempt
    std::string Data;              // the body of the successful attempt
    ServerRequestState State = ServerRequestState::Initial;
    int32_t Tries = ServerRequestConstant::DefaultTries;
    int32_t RetryWait = ServerRequestConstant::defaultRetryWait;

    virtual ~ServerRequest() = default;
    // Returns true to accept a download that reported an error.
    virtual bool HandleError() { return false; }
    // Throws for an empty body.
    virtual void SetData(std::string bytes);
    // Processes `Data`; throws to fail the attempt.
    virtual void Completed() {}
    // Starts an attempt. Returns false if none is needed.
    virtual bool Run() { return true; }
    virtual void Reset();
    const std::string& GetData() const { return Data; }
};

class PngRequest final : public ServerRequest {
public:
    // `name` is the picture's file name without extension, as the server gave it.
    PngRequest(std::string url, std::string name)
        : m_Url(std::move(url))
        , m_Name(std::move(name)) {}

    bool Run() override;
    void Completed() override;
    void Reset() override;
    const std::string& GetName() const { return m_Name; }
    const std::shared_ptr<Texture>& GetTexture() const { return m_Texture; }
    std::string ToString() const { return "Png file " + m_Url + " " + m_Name; }

private:
    std::string m_Url, m_Name;
    std::shared_ptr<Texture> m_Texture;
};

// A JSON document, asked for by a form post and cached in the preferences by version.
class JsonRequestBase : public ServerRequest {
public:
    std::string GetCached() const;
    void SaveCache(const std::string& json) const;
    // Completes at once, without a download, if a readable document of this version is cached.
    bool Run() override;
    void Completed() override;
    void Reset() override;
    const std::string& GetJson() const { return m_Json; }

protected:
    JsonRequestBase(std::string url, std::string json, const std::string& version, const std::type_info& record);
    virtual void Parse(const std::string& json) = 0;

private:
    bool CompleteFromCache();

    std::string m_Url, m_IniJson, m_CacheKey, m_Json;
};

template <class T>
class JsonRequest final : public JsonRequestBase {
public:
    // `json` is posted as the form's field "text".
    JsonRequest(std::string url, std::string json, const std::string& version)
        : JsonRequestBase(std::move(url), std::move(json), version, typeid(T)) {}

    void Reset() override {
        JsonRequestBase::Reset();
        m_T = T();
    }
    const T& GetObject() const { return m_T; }

private:
    void Parse(const std::string& json) override { m_T = FromDocument<T>(json); }

    T m_T{};
};

} // namespace services
