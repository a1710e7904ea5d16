#include "services/build/links_library.h"

#include "engine/data/json.h"
#include "engine/data/resources.h"
#include "library/core/log.h"

namespace services {

Option<std::string> LinksLibrary::FindLink(std::string_view linkId) {
    try {
        Json links(Resources::LoadText("Builder-Generated/Links").value_or("{}"));
        if (std::string_view address = links.Root()[linkId].Text(); !address.empty())
            return Some::a(std::string(address));
    } catch (const JsonError& error) {
        Log::Error(std::string("Builder-Generated/Links: ") + error.what());
    }
    return None::_;
}

Option<std::string> LinksLibrary::GetLinkFromLinkId(std::string_view linkId) {
    if (Option<std::string> address = FindLink(linkId); address.isSome()) return address;
    Log::Error("Website was not found for linkId \"" + std::string(linkId) +
               "\". Need to add this link to LinksLibrary.");
    return None::_;
}

} // namespace services
