/*
 * Decodes two text formats, each in a single pass: CSV into rows of cells, and URL-encoded text
 * into plain bytes.
 */
#include "services/language/language_files.h"

#include <charconv>

namespace services {

std::vector<std::vector<std::string>> ParseCsv(std::string_view text) {
    std::vector<std::vector<std::string>> rows;
    std::vector<std::string> row;
    std::string cell;
    bool quoted = false;
    for (size_t at = 0; at < text.size(); at++) {
        char letter = text[at];
        // Within quotes, commas and line breaks belong to the cell.
        bool endsCell = !quoted && (letter == ',' || letter == '\n');
        bool closesQuote = false;
        if (quoted && text.substr(at).starts_with("\"\"")) {
            // A doubled quote stands for one, and the second is skipped: "a ""b""" gives a "b".
            cell += text[at++];
        } else if (letter == '"') {
            closesQuote = std::exchange(quoted, !quoted);
        } else if (!endsCell && letter != '\r') {
            cell += letter;
        }
        bool endsText = at + 1 == text.size() && (endsCell || closesQuote);
        if (endsCell || endsText) row.push_back(std::exchange(cell, {}));
        if ((endsCell && letter == '\n') || endsText) rows.push_back(std::exchange(row, {}));
    }
    return rows;
}

std::string UnescapeUrl(std::string_view text) {
    std::string plain;
    for (size_t at = 0; at < text.size(); at++) {
        std::string_view digits = text.substr(at + 1, 2);
        uint8_t byte = 0;
        // Both characters must be hex digits, otherwise the percent sign is kept as it is: %41+b%
        // becomes A b%.
        if (text[at] == '%' && std::from_chars(digits.begin(), digits.end(), byte, 16).ptr - digits.begin() == 2) {
            plain += static_cast<char>(byte);
            at += 2;
        } else {
            plain += text[at] == '+' ? ' ' : text[at];
        }
    }
    return plain;
}

} // namespace services
