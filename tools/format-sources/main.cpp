#include "hospital/authoring/format_cs.h"

#include <algorithm>
#include <iostream>

namespace {

using hospital::FormatCs;

struct Pass {
    std::string_view name;
    void (FormatCs::*run)();
    std::string_view help;
};

constexpr Pass Passes[] = {
    {"ConvertToStringEmpty", &FormatCs::ConvertToStringEmpty, "replaces \"\" with string.Empty"},
    {"RemoveDoubleEmptyLines", &FormatCs::RemoveDoubleEmptyLines, "shrinks consecutive blank lines to one"},
    {"RemoveCommentsNext", &FormatCs::RemoveCommentsNext, "cuts comments that follow code"},
    {"RemoveClassComments", &FormatCs::RemoveClassComments, "removes comment lines at brace depth 1"}};

int PrintUsage() {
    std::cerr << "usage: format-sources PASS FOLDER\n"
                 "Rewrites the *.cs files in the subfolders of FOLDER. PASS is one of:\n";
    for (const Pass& pass : Passes) std::cerr << "  " << pass.name << ": " << pass.help << '\n';
    return 2;
}

} // namespace

int main(int argc, char** argv) try {
    if (argc != 3) return PrintUsage();
    const Pass* pass = std::ranges::find(Passes, std::string_view(argv[1]), &Pass::name);
    if (pass == std::end(Passes)) return PrintUsage();
    if (!std::filesystem::is_directory(argv[2])) throw std::runtime_error(std::string(argv[2]) + " is not a folder");
    (FormatCs(argv[2]).*pass->run)();
    return 0;
} catch (const std::exception& error) {
    std::cerr << "format-sources: " << error.what() << '\n';
    return 1;
}
