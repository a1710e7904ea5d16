#include "format_cs.h"

#include <algorithm>
#include <iostream>

namespace {

struct Pass {
    std::string_view name, help;
    void (FormatCs::*run)();
};
constexpr Pass Passes[] = {
    {"ConvertToStringEmpty", "replaces \"\" with string.Empty", &FormatCs::ConvertToStringEmpty},
    {"RemoveDoubleEmptyLines", "shrinks consecutive blank lines to one", &FormatCs::RemoveDoubleEmptyLines},
    {"RemoveCommentsNext", "cuts comments that follow code", &FormatCs::RemoveCommentsNext},
    {"RemoveClassComments", "removes comment lines at brace depth 1", &FormatCs::RemoveClassComments},
};

int PrintUsage() {
    std::cerr << "usage: format-sources PASS FOLDER\n"
                 "Rewrites the *.cs files in the subfolders of FOLDER. PASS is one of:\n";
    for (const Pass& pass : Passes) std::cerr << "  " << pass.name << ": " << pass.help << '\n';
    return 2;
}

} // namespace

int main(int argc, char** argv) try {
    if (argc != 3) return PrintUsage();
    auto pass = std::ranges::find(Passes, std::string_view(argv[1]), &Pass::name);
    if (pass == std::end(Passes)) return PrintUsage();
    if (!std::filesystem::is_directory(argv[2])) throw std::runtime_error(std::string(argv[2]) + " is not a folder");
    FormatCs files(argv[2]);
    (files.*pass->run)();
    return 0;
} catch (const std::exception& error) {
    std::cerr << "format-sources: " << error.what() << '\n';
    return 1;
}
