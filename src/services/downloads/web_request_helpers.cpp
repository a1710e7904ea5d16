/*
 * Downloads a body inside a task, waiting from one time update to the next and retrying without a
 * pause after a failure.
 */
#include "services/downloads/web_request_helpers.h"

#include "engine/outside/web_request.h"
#include "library/core/log.h"

namespace services::WebRequestHelpers {

Task<Option<std::string>> Get(std::string url, uint32_t retries, Cancellation cancellation,
                              std::vector<std::string> headers) {
    if (!WebAddress::IsWellFormed(url)) throw FormatError("not an address: " + url);
    // `retries` can't wrap below zero, since `continue` needs it above zero: 2 gives attempts at
    // 2, 1 and 0.
    for (;; retries--) {
        WebRequest request = WebRequest::Get(url, headers);
        while (!request.Done()) {
            co_await AfterTimeUpdate();
            if (cancellation.IsCancelled()) throw CancelledError();
        }
        if (request.Succeeded()) co_return Some::a(request.Body());
        if (retries > 0) continue;
        LogDownloadError(url, request.Error());
        co_return None::_;
    }
}

void LogDownloadError(const std::string& url, const std::string& error) {
    Log::Error("Could not download " + url + ". Error: " + error + ".");
}

} // namespace services::WebRequestHelpers
