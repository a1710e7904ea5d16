/*
 * Copies a compact JSON document character by character, adding line breaks and spaces outside
 * quoted text; existing white space is kept.
 */
#include "game/saves/pretty_document.h"

namespace game {

static constexpr int LinesDownTo = 2; // nesting below this stays on one line

std::string PrettyDocument(const std::string& document) {
    std::string pretty;
    int depth = 0;
    bool inText = false;
    auto newLine = [&] { pretty += "\n" + std::string(static_cast<size_t>(depth) * 2, ' '); };
    for (size_t i = 0; i < document.size(); i++) {
        char c = document[i];
        if (c == '\\') { // the next character is escaped
            // Copying the pair at once keeps an escaped quote from toggling `inText`.
            pretty += document.substr(i++, 2);
            continue;
        }
        if (c == '"') inText = !inText;
        bool closes = !inText && (c == '}' || c == ']'), opens = !inText && (c == '{' || c == '[');
        // Compares the depth before leaving, as the opening side compares it after entering, so
        // both brackets of a pair break alike: `[{"b":1}]` inside the outermost object breaks at
        // the list, but not at its object. Empty pairs stay together.
        if (closes && depth-- <= LinesDownTo && document[i - 1] != '[' && document[i - 1] != '{') newLine();
        pretty += c;
        if (opens && ++depth <= LinesDownTo && document[i + 1] != ']' && document[i + 1] != '}') newLine();
        if (!inText && c == ',') depth <= LinesDownTo ? newLine() : void(pretty += ' ');
        if (!inText && c == ':') pretty += ' ';
    }
    return pretty + "\n";
}

} // namespace game
