#pragma once

#include "library/values/option.h"

#include <string_view>

namespace services {

struct LinksLibrary {
    // Returns the address of a link in a page's text, from the text "Builder-Generated/Links": a JSON object from ids
    // to addresses. Logs an error and returns none for an id without an address.
    static Option<std::string> GetLinkFromLinkId(std::string_view linkId);
    // The same, without the error.
    static Option<std::string> FindLink(std::string_view linkId);
};

} // namespace services
