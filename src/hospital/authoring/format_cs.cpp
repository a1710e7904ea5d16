#include "hospital/authoring/format_cs.h"

#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "library/core/log.h"

#include <algorithm>
#include <ranges>

namespace hospital {

namespace {

namespace fs = std::filesystem;

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
constexpr std::string_view EmptyLiteral = R"("")";

// Tells code from literals and comments. Give it a file's lines in order: verbatim strings and block comments span
// lines.
class Scanner {
public:
    struct Findings {
        bool beginsInLiteral = false, beginsInCode = false;
        size_t comment = std::string::npos; // the index of the "//" that starts a comment
        std::vector<size_t> emptyLiterals;  // indices, ascending
    };

    Findings Scan(std::string_view line) {
        Findings found{.beginsInLiteral = m_State == Verbatim, .beginsInCode = m_State == Code};
        for (size_t i = 0; i < line.size();) {
            std::string_view rest = line.substr(i);
            if (m_State == Code && rest.starts_with("//")) found.comment = i;
            bool inLiteral = m_State == Plain || m_State == Verbatim || m_State == Character;
            if (!inLiteral && rest.starts_with(EmptyLiteral)) {
                found.emptyLiterals.push_back(i);
                i += EmptyLiteral.size();
            } else {
                i += Advance(rest);
            }
        }
        if (m_State != Verbatim && m_State != BlockComment) m_State = Code;
        return found;
    }

private:
    enum State { Code, Plain, Verbatim, Character, LineComment, BlockComment };

    // Consumes one token from the start of `rest`, and returns its length.
    size_t Advance(std::string_view rest) {
        struct Transition {
            State from;
            std::string_view token;
            State to;
        };
        static constexpr Transition Transitions[] = {
            {Code, "//", LineComment}, {Code, "/*", BlockComment}, {BlockComment, "*/", Code},
            {Code, "\"", Plain},       {Code, "$\"", Plain},       {Plain, "\"", Code},
            {Code, "@\"", Verbatim},   {Code, "@$\"", Verbatim},   {Verbatim, EmptyLiteral, Verbatim},
            {Verbatim, "\"", Code},    {Code, "'", Character},     {Character, "'", Code}};
        if ((m_State == Plain || m_State == Character) && rest.starts_with('\\')) return 2;
        for (const Transition& transition : Transitions) {
            if (transition.from != m_State || !rest.starts_with(transition.token)) continue;
            m_State = transition.to;
            return transition.token.size();
        }
        return 1;
    }

    State m_State = Code;
};

// Returns whether the pass changed the file.
bool Rewrite(const fs::path& file, bool (*pass)(FormatCs::Lines&)) {
    FormatCs::Lines lines = FormatCs::Load(file);
    if (!pass(lines)) return false;
    FormatCs::Save(file, lines);
    return true;
}

// Returns the folder's entries of one type, sorted so that every run logs the same. A link has its own type.
FormatCs::Paths List(const fs::path& folder, fs::file_type type) {
    FormatCs::Paths paths;
    std::error_code error;
    for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error))
        if (entry->symlink_status(error).type() == type) paths.push_back(entry->path());
    std::ranges::sort(paths);
    return paths;
}

} // namespace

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

void FormatCs::ConvertToStringEmpty(const Paths& files) {
    for (const fs::path& file : files)
        if (Rewrite(file, ConvertToStringEmpty)) Log::Debug(file.string());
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

void FormatCs::RemoveDoubleEmptyLines(const Paths& files) {
    for (const fs::path& file : files)
        if (Rewrite(file, RemoveDoubleEmptyLines)) Log::Debug(file.string());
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

void FormatCs::RemoveCommentsNext(const Paths& files) {
    for (const fs::path& file : files) Rewrite(file, RemoveCommentsNext);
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

void FormatCs::RemoveClassComments(const Paths& files) {
    for (const fs::path& file : files) {
        if (!Rewrite(file, RemoveClassComments)) continue;
        Log::Debug(std::string());
        Log::Debug(file.string() + std::string(60, '-'));
    }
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

} // namespace hospital
