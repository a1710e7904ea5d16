#include "format_cs.h"

#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "library/core/log.h"

#include <algorithm>
#include <ranges>

using namespace library;

namespace {

namespace fs = std::filesystem;

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
constexpr std::string_view EmptyLiteral = R"("")";

size_t CountLeading(std::string_view text, char c) { return std::min(text.find_first_not_of(c), text.size()); }

// Tells code from literals and comments. Give it a file's lines in order: verbatim and raw strings and block comments
// span lines. The code in an interpolated string's braces counts as code, and may hold further strings.
class Scanner {
public:
    struct Findings {
        bool beginsInLiteral = false, beginsInCode = false;
        size_t comment = std::string::npos; // the index of the "//" that starts a comment
        std::vector<size_t> emptyLiterals;  // indices, ascending
    };

    Findings Scan(std::string_view line) {
        Findings found{.beginsInLiteral = InText(), .beginsInCode = m_Comment == NoComment && !InText()};
        for (size_t i = 0; i < line.size();) {
            std::string_view rest = line.substr(i);
            if (m_Comment == NoComment && !InText() && rest.starts_with("//")) found.comment = i;
            if (InText()) {
                i += ReadText(rest);
            } else if (CountLeading(rest, '"') == EmptyLiteral.size()) {
                bool isBytes = rest.substr(EmptyLiteral.size()).starts_with("u8");
                if (!isBytes) found.emptyLiterals.push_back(i);
                i += EmptyLiteral.size();
            } else {
                i += m_Comment == NoComment ? ReadCode(rest) : ReadComment(rest);
            }
        }
        if (m_Comment == LineComment) m_Comment = NoComment;
        while (InText() && !m_Literals.back().SpansLines()) m_Literals.pop_back(); // malformed, or an apostrophe
        return found;
    }

private:
    enum Comment { NoComment, LineComment, BlockComment };
    struct Literal {
        char quote = '"';
        size_t quotes = 1;  // at either end; 3 or more for a raw string
        size_t dollars = 0; // before an interpolated string
        bool isVerbatim = false;
        size_t depth = 0; // of the brackets around the code inside it; 0 in its text

        bool SpansLines() const { return isVerbatim || quotes > 1; }
    };

    bool InText() const { return !m_Literals.empty() && m_Literals.back().depth == 0; }

    // Each of these consumes one token from the start of `rest`, and returns its length.

    size_t ReadText(std::string_view rest) {
        Literal& literal = m_Literals.back();
        size_t quotes = CountLeading(rest, literal.quote);
        if (literal.isVerbatim ? quotes > 1 : literal.quotes == 1 && rest.starts_with('\\')) return 2;
        if (quotes >= literal.quotes) {
            size_t end = literal.quotes == 1 ? 1 : quotes;
            m_Literals.pop_back();
            return end;
        }
        // A doubled brace is text, but a raw string has as many braces as dollars.
        size_t braces = literal.dollars > 0 ? CountLeading(rest, '{') : 0;
        if (literal.quotes == 1 ? braces % 2 == 1 : braces > 0 && braces >= literal.dollars) literal.depth = 1;
        return std::max({quotes, braces, size_t{1}});
    }

    size_t ReadComment(std::string_view rest) {
        if (m_Comment == BlockComment && rest.starts_with("*/")) {
            m_Comment = NoComment;
            return 2;
        }
        return std::max(CountLeading(rest, '"'), size_t{1});
    }

    size_t ReadCode(std::string_view rest) {
        if (rest.starts_with("//") || rest.starts_with("/*")) {
            m_Comment = rest[1] == '/' ? LineComment : BlockComment;
            return 2;
        }
        if (rest[0] == '\'') {
            m_Literals.push_back({.quote = '\''});
            return 1;
        }
        std::string_view prefix = rest.substr(0, rest.find_first_not_of("$@"));
        size_t quotes = CountLeading(rest.substr(prefix.size()), '"');
        if (quotes == 0) return prefix.empty() ? ReadInterpolation(rest) : prefix.size();
        bool isVerbatim = prefix.find('@') != prefix.npos;
        if (isVerbatim || quotes == 2) quotes = 1;
        size_t dollars = static_cast<size_t>(std::ranges::count(prefix, '$'));
        m_Literals.push_back({.quotes = quotes, .dollars = dollars, .isVerbatim = isVerbatim});
        return prefix.size() + quotes;
    }

    // Finds the end of the code inside a string: its closing brace, or the colon before a format, which is text.
    size_t ReadInterpolation(std::string_view rest) {
        if (m_Literals.empty()) return 1;
        size_t& depth = m_Literals.back().depth;
        if (rest.starts_with("::")) return 2;
        if (rest[0] == ':' && depth == 1) return std::min(rest.find('}'), rest.size());
        if (std::string_view("([{").find(rest[0]) != std::string_view::npos) depth++;
        if (std::string_view(")]}").find(rest[0]) != std::string_view::npos) depth--;
        return 1;
    }

    Comment m_Comment = NoComment;
    std::vector<Literal> m_Literals; // each stands in the code inside the one before
};

// Returns the folder's entries of one type, sorted so that every run logs the same. A link has its own type.
FormatCs::Paths List(const fs::path& folder, fs::file_type type) {
    FormatCs::Paths paths;
    std::error_code error;
    for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error))
        if (entry->symlink_status(error).type() == type) paths.push_back(entry->path());
    std::ranges::sort(paths);
    return paths;
}

// Runs a pass over files, and calls `log` for each that it changed.
void Run(bool (*edit)(FormatCs::Lines&), const FormatCs::Paths& files, void (*log)(const std::string& file)) {
    for (const fs::path& file : files) {
        FormatCs::Lines lines = FormatCs::Load(file);
        if (!edit(lines)) continue;
        FormatCs::Save(file, lines);
        log(file.string());
    }
}

void LogFile(const std::string& file) { Log::Debug(file); }

// The removed lines are logged before it.
void LogUnderlined(const std::string& file) {
    Log::Debug(std::string());
    Log::Debug(file + std::string(60, '-'));
}

} // namespace

void FormatCs::ConvertToStringEmpty(const Paths& files) { Run(ConvertToStringEmpty, files, LogFile); }
void FormatCs::RemoveDoubleEmptyLines(const Paths& files) { Run(RemoveDoubleEmptyLines, files, LogFile); }
void FormatCs::RemoveCommentsNext(const Paths& files) {
    Run(RemoveCommentsNext, files, [](const std::string&) {});
}
void FormatCs::RemoveClassComments(const Paths& files) { Run(RemoveClassComments, files, LogUnderlined); }

const FormatCs::Paths& FormatCs::BuildList() {
    m_Files.clear();
    FillSetReqursive(m_Folder);
    Log::Debug(m_Folder.string());
    Log::Debug(std::to_string(m_Files.size()));
    Log::Debug(std::string());
    return m_Files;
}

void FormatCs::FillSetReqursive(const fs::path& folder) {
    for (const fs::path& subfolder : List(folder, fs::file_type::directory)) {
        for (const fs::path& file : List(subfolder, fs::file_type::regular))
            if (file.extension() == ".cs") m_Files.push_back(file);
        FillSetReqursive(subfolder);
    }
}

FormatCs::Lines FormatCs::Load(const fs::path& file) {
    std::optional<std::string> contents = ReadFile(file);
    if (!contents) throw Exception("can't read " + file.string());
    Lines lines;
    std::string_view rest = *contents;
    if (rest.starts_with(ByteOrderMark)) {
        lines.push_back({std::string(ByteOrderMark)});
        rest.remove_prefix(ByteOrderMark.size());
    }
    while (!rest.empty()) {
        std::string_view text = rest.substr(0, rest.find_first_of("\r\n"));
        rest.remove_prefix(text.size());
        std::string_view end = rest.substr(0, rest.starts_with("\r\n") ? 2 : 1);
        rest.remove_prefix(end.size());
        lines.push_back({std::string(text), std::string(end)});
    }
    return lines;
}

void FormatCs::Save(const fs::path& file, const Lines& lines) {
    std::string contents;
    for (const Line& line : lines) contents += line.text + line.end;
    WriteFile(file, contents);
}

std::string FormatCs::RemoveEmpties(std::string line) {
    std::erase_if(line, [](char c) { return c == ' ' || c == '\t'; });
    return line;
}

int FormatCs::GetLevelChange(std::string_view line) {
    return static_cast<int>(std::ranges::count(line, '{') - std::ranges::count(line, '}'));
}

bool FormatCs::ConvertToStringEmpty(Lines& lines) {
    bool changed = false;
    Scanner scanner;
    for (Line& line : lines) {
        std::vector<size_t> literals = scanner.Scan(line.text).emptyLiterals;
        if (literals.empty()) continue;
        for (size_t index : std::views::reverse(literals))
            line.text.replace(index, EmptyLiteral.size(), "string.Empty");
        Log::Debug(line.text);
        changed = true;
    }
    return changed;
}

bool FormatCs::RemoveDoubleEmptyLines(Lines& lines) {
    Lines kept;
    Scanner scanner;
    bool previousIsBlank = false;
    for (const Line& line : lines) {
        bool isBlank = !scanner.Scan(line.text).beginsInLiteral && RemoveEmpties(line.text).empty();
        if (!isBlank || !previousIsBlank) kept.push_back(line);
        previousIsBlank = isBlank;
    }
    lines.swap(kept);
    return lines.size() != kept.size();
}

bool FormatCs::RemoveCommentsNext(Lines& lines) {
    bool changed = false;
    Scanner scanner;
    for (Line& line : lines) changed |= RemoveNextComment(line.text, scanner.Scan(line.text).comment);
    return changed;
}

bool FormatCs::RemoveNextComment(std::string& line, size_t comment) {
    if (comment == std::string::npos || comment == line.find_first_not_of(" \t")) return false;
    Log::Debug(line);
    line.erase(comment);
    return true;
}

bool FormatCs::RemoveClassComments(Lines& lines) {
    Lines kept;
    Scanner scanner;
    int depth = 0;
    for (const Line& line : lines) {
        int change = GetLevelChange(line.text);
        depth += change;
        if (scanner.Scan(line.text).beginsInCode && change == 0 && depth == 1 && IsClassComment(line.text))
            Log::Debug(line.text);
        else
            kept.push_back(line);
    }
    lines.swap(kept);
    return lines.size() != kept.size();
}
