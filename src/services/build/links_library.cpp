#include "services/build/links_library.h"

#include "library/core/log.h"

namespace services {

static constexpr const char* SupportMail = "mailto:support@medvale.example";
static constexpr const char* Website = "https://medvale.example";

Option<std::string> LinksLibrary::GetLinkFromLinkId(std::string_view linkId) {
    if (linkId == "contact_support" || linkId == "contact_privacy") return Some::a(std::string(SupportMail));
    if (linkId == "vant_website") return Some::a(std::string(Website));
    Log::Error("Website was not found for linkId \"" + std::string(linkId) +
               "\". Need to add this link to LinksLibrary.");
    return None::_;
}

} // namespace services
