/*
 * Runs all HTTP transfers through one shared libcurl client. `Get` and `PostForm` configure a
 * `Transfer`, and wrapping it in a `WebRequest` starts it. From then on it advances only inside
 * `StepAll`, which passes each completed one to `Finish`; the request's owner sees the result
 * through `Done`, `Error` and `Body`. The client and the count of running transfers are shared
 * without a lock, so all of this has to stay on one thread.
 */
#include "engine/outside/web_request.h"

#include "engine/basics/console.h"
#include "engine/basics/errors.h"

#include <arpa/inet.h>
#include <curl/curl.h>

namespace engine {

namespace {

constexpr const char* Protocols = "http,https";
constexpr long MaxRedirects = 10;
constexpr int PollMilliseconds = 100;

CURLM* g_Client = nullptr; // made at the first request; lives as long as the program
// Counts the transfers that are added to the client. While it is 0, `StepAll` doesn't touch the
// client, which may not exist yet.
int g_Running = 0;
bool g_WaitEachFrame = false;

CURLM* Client() {
    // After a failure the pointer is still null, so the next request tries again.
    if (!g_Client && curl_global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK) g_Client = curl_multi_init();
    if (!g_Client) throw Exception("the web client can't be started");
    return g_Client;
}

// Returns "" if the address doesn't parse.
std::string PartOf(const std::string& url, CURLUPart part) {
    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parsed(curl_url(), curl_url_cleanup);
    char* text = nullptr;
    // libcurl reads the address only up to a null character, so a longer string would be judged by
    // its beginning alone. The flag lets schemes parse that libcurl can't fetch; `Protocols` is
    // what limits the transfers. A nonzero code from either call means failure, also when the
    // address lacks the part.
    if (url.find('\0') != url.npos ||
        curl_url_set(parsed.get(), CURLUPART_URL, url.c_str(), CURLU_NON_SUPPORT_SCHEME) ||
        curl_url_get(parsed.get(), part, &text, 0))
        return "";
    std::string result = text;
    curl_free(text);
    return result;
}

bool IsLoopback(const std::string& url) {
    std::string host = PartOf(url, CURLUPART_HOST);
    in_addr address{};
    if (inet_pton(AF_INET, host.c_str(), &address) == 1) return ntohl(address.s_addr) >> 24 == IN_LOOPBACKNET;
    return host == "localhost" || host == "[::1]";
}

} // namespace

// The state of one transfer. libcurl keeps pointers to this object, so it must stay at its address
// while the transfer runs; `WebRequest` can be moved because it holds only a pointer to it.
struct WebRequest::Transfer {
    CURL* handle = nullptr;
    curl_slist* headers = nullptr;
    bool running = false, done = false;
    std::string body, error;

    explicit Transfer(const std::string& url) {
        // Comes first because it may throw: at this point there is no handle yet that would have
        // to be released.
        Client();
        handle = curl_easy_init();
        // libcurl would guess a scheme where there is none.
        curl_easy_setopt(handle, CURLOPT_URL, WebAddress::IsWellFormed(url) ? url.c_str() : "");
        curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, Protocols);
        curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, Protocols);
        curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(handle, CURLOPT_MAXREDIRS, MaxRedirects);
        curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, s_PatienceSeconds);
        curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, s_PatienceSeconds);
        curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, MinBytesPerSecond);
        curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L); // or `Stop` would wait for the lookup of a host name
        curl_easy_setopt(handle, CURLOPT_MAXFILESIZE, static_cast<long>(MaxBytes)); // if the server tells it
        curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &Receive);
        curl_easy_setopt(handle, CURLOPT_WRITEDATA, this);
        // `StepAll` gets from a finished handle back to its object through this pointer.
        curl_easy_setopt(handle, CURLOPT_PRIVATE, this);
        // An empty proxy overrides one from the environment variables, which couldn't reach this
        // machine's own loopback address.
        if (IsLoopback(url)) curl_easy_setopt(handle, CURLOPT_PROXY, "");
        // Only the host and the path are logged, so a user name, password or query in the address
        // stays out of the log.
        Console::Write(Severity::Debug, "web request: " + PartOf(url, CURLUPART_HOST) + PartOf(url, CURLUPART_PATH));
    }
    Transfer(const Transfer&) = delete;
    ~Transfer() {
        // The handle must leave the client before its cleanup. The headers go last, as libcurl
        // uses the list without copying it.
        Stop();
        curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
    }

    void Start() {
        curl_multi_add_handle(g_Client, handle);
        running = true;
        g_Running++;
    }
    void Stop() {
        // `Finish` and the destructor both call this, but the handle is removed and the count
        // lowered just once.
        if (!std::exchange(running, false)) return;
        curl_multi_remove_handle(g_Client, handle);
        g_Running--;
    }
    void Finish(CURLcode result) {
        long status = 0;
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        // If `Receive` has refused the data, its message is kept; libcurl would only report a
        // failed write.
        if (result != CURLE_OK && error.empty()) error = curl_easy_strerror(result);
        // For libcurl a 404 is a successful transfer. Here it becomes the error "HTTP 404", and
        // the body stays readable.
        if (result == CURLE_OK && status >= 400) error = "HTTP " + std::to_string(status);
        done = true;
        Stop();
    }

    // Returning 0 makes libcurl end the transfer.
    static size_t Receive(const char* bytes, size_t, size_t count, void* self) {
        auto& transfer = *static_cast<Transfer*>(self);
        // Needed besides `CURLOPT_MAXFILESIZE`, because a server may send a body without telling
        // its size. The check comes before the append, so the body never exceeds the limit.
        if (transfer.body.size() + count > MaxBytes) {
            transfer.error = "the response is too large";
            return 0;
        }
        transfer.body.append(bytes, count);
        return count;
    }
};

WebRequest::WebRequest(std::unique_ptr<Transfer> transfer)
    : m_Transfer(std::move(transfer)) {
    m_Transfer->Start();
}
// Assigning to a request aborts the transfer that it held. A moved-from request has no transfer,
// so it may only be destroyed or assigned to.
WebRequest::WebRequest(WebRequest&&) noexcept = default;
WebRequest& WebRequest::operator=(WebRequest&&) noexcept = default;
// The special members are defined here because destroying the pointer's target needs the complete
// `Transfer`.
WebRequest::~WebRequest() = default;

WebRequest WebRequest::Get(const std::string& url, const std::vector<std::string>& headers) {
    auto transfer = std::make_unique<Transfer>(url);
    // libcurl copies each header's text. Without headers the list stays null, which leaves
    // libcurl's own headers as they are.
    for (const std::string& header : headers) transfer->headers = curl_slist_append(transfer->headers, header.c_str());
    curl_easy_setopt(transfer->handle, CURLOPT_HTTPHEADER, transfer->headers);
    return WebRequest(std::move(transfer));
}

WebRequest WebRequest::PostForm(const std::string& url, std::string_view field, std::string_view value) {
    auto transfer = std::make_unique<Transfer>(url);
    std::string form = WebAddress::EncodeQueryValue(field) + "=" + WebAddress::EncodeQueryValue(value);
    // This option also makes the request a POST. libcurl copies the form, which is gone when this
    // returns. Field "q" with value "a b&c" is sent as "q=a%20b%26c".
    curl_easy_setopt(transfer->handle, CURLOPT_COPYPOSTFIELDS, form.c_str());
    return WebRequest(std::move(transfer));
}

bool WebRequest::Done() const { return m_Transfer->done; }
const std::string& WebRequest::Error() const { return m_Transfer->error; }
const std::string& WebRequest::Body() const { return m_Transfer->body; }

void WebRequest::StepAll() {
    // Normally this makes one round and returns. With `WaitEachFrame` it repeats until `Finish`
    // has brought the count down to 0.
    while (g_Running > 0) {
        int unused = 0;
        curl_multi_perform(g_Client, &unused);
        while (CURLMsg* message = curl_multi_info_read(g_Client, &unused)) {
            Transfer* transfer = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
            // The result is passed by value, as the message becomes invalid once `Finish` removes
            // the handle from the client.
            transfer->Finish(message->data.result);
        }
        if (!g_WaitEachFrame || g_Running == 0) return;
        // Sleeps until there is network activity, for at most 100 milliseconds, instead of
        // spinning.
        curl_multi_poll(g_Client, nullptr, 0, PollMilliseconds, nullptr);
    }
}

void WebRequest::WaitEachFrame(bool wait) { g_WaitEachFrame = wait; }

// No flag lets the parser guess a scheme, so "host/path" fails to parse and gives an empty one.
bool WebAddress::IsWellFormed(const std::string& url) { return !PartOf(url, CURLUPART_SCHEME).empty(); }
bool WebAddress::IsConfidential(const std::string& url) {
    return PartOf(url, CURLUPART_SCHEME) == "https" || IsLoopback(url);
}

std::string WebAddress::EncodeQueryValue(std::string_view value) {
    if (value.empty()) return ""; // libcurl would take a length of 0 for "up to the terminator"
    char* encoded = curl_easy_escape(nullptr, value.data(), static_cast<int>(value.size()));
    std::string result = encoded;
    curl_free(encoded);
    return result;
}

} // namespace engine
