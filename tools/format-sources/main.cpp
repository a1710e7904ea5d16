#include "hospital/authoring/format_cs.h"

#include <algorithm>
#include <iostream>

namespace {

using hospital::FormatCs;

int PrintUsage() {
    std::cerr << "usage: format-sources PASS FOLDER\n"
                 "Rewrites the *.cs files in the subfolders of FOLDER. PASS is one of:\n";
    for (const FormatCs::Pass& pass : FormatCs::Passes) std::cerr << "  " << pass.name << ": " << pass.help << '\n';
    return 2;
}

} // namespace

int main(int argc, char** argv) try {
    if (argc != 3) return PrintUsage();
    auto pass = std::ranges::find(FormatCs::Passes, std::string_view(argv[1]), &FormatCs::Pass::name);
    if (pass == FormatCs::Passes.end()) return PrintUsage();
    if (!std::filesystem::is_directory(argv[2])) throw std::runtime_error(std::string(argv[2]) + " is not a folder");
    FormatCs(argv[2]).Run(*pass);
    return 0;
} catch (const std::exception& error) {
    std::cerr << "format-sources: " << error.what() << '\n';
    return 1;
}
