#pragma once

#include "library/values/option.h"

#include <string_view>

namespace services {

struct LinksLibrary {
    // Where a link in a page's text leads, by its id. None, and an error in the log, for an id that isn't known.
    static Option<std::string> GetLinkFromLinkId(std::string_view linkId);
};

} // namespace services
