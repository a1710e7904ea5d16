// with_catalogue FOLDER GAME [OPTION...]: serves the catalogue in FOLDER on a loopback port, and runs the game with a
// further content folder that names the server. Returns the game's exit status.
#include "catalogue_server.h"

#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "engine/drawing/image.h"
#include "library/core/base64.h"
#include "library/core/utf16.h"

#include <cstdio>
#include <regex>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

using namespace library;

// Throws if the file can't be read, which ends the program with status 1 through the handler in
// `main`.
std::string Read(const std::filesystem::path& file) {
    if (auto text = ReadFile(file)) return *text;
    throw std::runtime_error("can't read " + file.string());
}

std::string Png(const std::filesystem::path& svg) { return Image::FromBytes(Read(svg)).ToPng(); }

std::string Utf16LittleEndian(const std::string& text) {
    std::string bytes;
    // The low byte comes first: the euro sign, U+20AC, becomes AC 20. A character beyond U+FFFF
    // takes two units and so four bytes.
    for (char16_t unit : ToUtf16(text)) bytes += {static_cast<char>(unit & 0xFF), static_cast<char>(unit >> 8)};
    return bytes;
}

void ServeFolder(CatalogueServer& server, const std::filesystem::path& folder) {
    // The address goes in before the texts, so that the encoded texts are never searched for
    // "SERVER". Neither replacement contains a "$", which `regex_replace` would interpret.
    std::string catalogue = std::regex_replace(Read(folder / "catalogue.json"), std::regex("SERVER"), server.Url(""));
    std::string texts = ToBase64(Utf16LittleEndian(Read(folder / "texts.json")));
    server.Serve("/catalogue", std::regex_replace(catalogue, std::regex("TEXTS"), texts));
    server.Serve("/version", Read(folder / "version"));
    server.Serve("/icon", R"({"IconBinary":")" + ToBase64(Png(folder / "icon.svg")) + R"("})");
    // Each drawing directly in the folder is served under its own name, so "ball.svg" answers at
    // "/ball.png". The icon is thus available both here and inside the JSON above.
    for (const auto& file : std::filesystem::directory_iterator(folder))
        if (file.path().extension() == ".svg")
            server.Serve("/" + file.path().stem().string() + ".png", Png(file.path()));
}

int Run(std::vector<const char*> arguments) {
    // The argument list of a new process must end with a null pointer.
    arguments.push_back(nullptr);
    pid_t game = 0;
    // `posix_spawn` returns an error number instead of setting `errno`, and doesn't search PATH,
    // so the game must be given as a path.
    if (posix_spawn(&game, arguments[0], nullptr, nullptr, const_cast<char**>(arguments.data()), environ) != 0)
        throw std::runtime_error(std::string("can't start ") + arguments[0]);
    int status = 0;
    waitpid(game, &status, 0);
    // A game killed by a signal has no exit status of its own and counts as 1.
    return WIFEXITED(status) ? WEXITSTATUS(status) : 1;
}

} // namespace

int main(int argc, char** argv) {
    if (argc < 3) return std::fputs("usage: with_catalogue FOLDER GAME [OPTION...]\n", stderr), 2;
    try {
        // The server must outlive the game, which it does because `Run` returns only after the
        // game has ended.
        CatalogueServer server;
        ServeFolder(server, argv[1]);
        TemporaryFolder content;
        WriteFile(content.Path() / "texts/MoreAppsData.json",
                  R"({"MoreAppsIconLink":")" + server.Url("/icon") + R"(","MoreAppsVersionUrl":")" +
                      server.Url("/version") + R"(","MoreAppsLink":")" + server.Url("/catalogue") +
                      R"(","MoreAppsName":"Medvale"})");
        // The game's own path comes first, as its argument 0. "with_catalogue data ./game --fast"
        // runs "./game --fast --content" followed by the temporary folder.
        std::vector<const char*> arguments(argv + 2, argv + argc);
        arguments.insert(arguments.end(), {"--content", content.Path().c_str()});
        int status = Run(arguments);
        for (const CatalogueServer::Request& request : server.Requests())
            std::printf("server: %s %s\n", request.method.c_str(), request.path.c_str());
        return status;
    } catch (const std::exception& error) {
        return std::fprintf(stderr, "%s\n", error.what()), 1;
    }
}
