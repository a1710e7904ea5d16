#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// One HTTP request, started by its creation and aborted by its destruction. It ends in a later frame, on the main
// thread. Only http and https are fetched, also after redirects. Certificates are checked, and neither cookies nor
// anything about the device are sent.
//
//     WebRequest request = WebRequest::Get(url);
//     while (!request.Done()) co_await AfterTimeUpdate();
class WebRequest {
public:
    // Ends a request that takes longer to connect, or that then stands still for so long. Only a size limit ends one
    // that goes on: a slow line may need minutes.
    static inline long s_PatienceSeconds = 30;
    static constexpr long MinBytesPerSecond = 10; // anything less is standing still
    static constexpr size_t MaxBytes = 16 << 20;

    // A header is "Name: value". "Authorization" isn't passed on to another host after a redirect.
    static WebRequest Get(const std::string& url, const std::vector<std::string>& headers = {});
    // Posts a URL-encoded form of one field.
    static WebRequest PostForm(const std::string& url, std::string_view field, std::string_view value);

    WebRequest(WebRequest&&) noexcept;
    WebRequest& operator=(WebRequest&&) noexcept;
    ~WebRequest();

    bool Done() const;
    bool Succeeded() const { return Done() && Error().empty(); }
    // Empty unless the request failed. A status of 400 or more is a failure.
    const std::string& Error() const;
    const std::string& Body() const;

    // Advances all requests. Only the frame loop calls this; it costs nothing before the first request.
    static void StepAll();
    // Makes `StepAll` wait for the requests under way, so that every scripted run is the same.
    static void WaitEachFrame(bool wait);

private:
    struct Transfer;
    explicit WebRequest(std::unique_ptr<Transfer> transfer);
    std::unique_ptr<Transfer> m_Transfer;
};

namespace WebAddress {

// Returns whether the text parses as an address with a scheme.
bool IsWellFormed(const std::string& url);
// Returns whether others can't read what is sent there: the address is https, or on this machine.
bool IsConfidential(const std::string& url);
// Percent-encodes all but letters, digits and "-._~".
std::string EncodeQueryValue(std::string_view value);

} // namespace WebAddress

} // namespace engine
