/*
 * Splits marked text into plain text and a list of links, each with the range it covers there.
 */
#include "engine/interface/linked_text.h"

namespace engine {

static constexpr std::string_view Open = "<link=", Close = "</link>";

// Malformed link markup stays in the text unchanged.
LinkedText::LinkedText(std::string_view marked) {
    while (true) {
        // Searching from `npos` finds nothing either, so a failed search carries over to the later
        // ones.
        size_t open = marked.find(Open), idEnd = marked.find('>', open), close = marked.find(Close, idEnd);
        if (open == marked.npos || idEnd == marked.npos || close == marked.npos) break;
        text += marked.substr(0, open);
        std::string_view id = marked.substr(open + Open.size(), idEnd - open - Open.size());
        // Taken before the link's words are appended, the text's size is where they begin.
        links.push_back({std::string(id), text.size(), close - idEnd - 1});
        text += marked.substr(idEnd + 1, close - idEnd - 1);
        marked.remove_prefix(close + Close.size());
    }
    text += marked;
}

} // namespace engine
