/*
 * Filters addresses by scheme and characters, then passes the accepted ones to the system, or to a
 * log when there is no player at the window. A true result therefore means opened or logged, and
 * both kinds of failure leave a warning.
 */
#include "engine/outside/addresses.h"

#include "engine/basics/console.h"
#include "engine/outside/event_log.h"
#include "engine/window/window.h"

#include <cctype>

namespace engine {

static bool HasScheme(std::string_view address, std::string_view scheme) {
    auto lower = [](unsigned char letter) { return std::tolower(letter); };
    return address.size() > scheme.size() && std::ranges::equal(address.substr(0, scheme.size()), scheme, {}, lower);
}

bool IsWebAddress(std::string_view address) { return HasScheme(address, "http://") || HasScheme(address, "https://"); }

bool OpenAddress(const std::string& address) {
    // Refuses control characters such as line breaks. The unsigned type keeps UTF-8 bytes above
    // 127 from counting as negative and being refused.
    bool printable = std::ranges::none_of(address, [](unsigned char letter) { return letter < ' '; });
    if (!printable || !(IsWebAddress(address) || HasScheme(address, "mailto:"))) {
        Console::Write(Severity::Warning, "refused to open the address " + address);
        return false;
    }
    if (!Window::HasPlayer()) {
        AppendEvent("links.log", "open", {{"address", address}});
        return true;
    }
    if (Window::OpenInSystem(address)) return true;
    Console::Write(Severity::Warning, "the system can't open the address " + address);
    return false;
}

} // namespace engine
