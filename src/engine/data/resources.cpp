#include "engine/data/resources.h"

#include "engine/basics/console.h"
#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "engine/data/scene_file.h"

#include <map>
#include <unordered_map>

namespace engine {

namespace {

struct Kind {
    std::string folder;
    std::function<std::shared_ptr<Asset>(const std::filesystem::path&)> make;
};

struct State {
    std::filesystem::path folder;
    std::map<std::string, std::map<std::string, std::filesystem::path>, std::less<>> files; // by kind, then path
    std::unordered_map<std::type_index, Kind> kinds;
    std::map<std::pair<std::type_index, std::string>, std::shared_ptr<Asset>> assets; // null: known to be faulty
    std::map<std::string, SceneObject*, std::less<>> templates;                       // likewise
};
State& GetState() {
    static auto* state = new State; // never destroyed: Close() frees its contents
    return *state;
}

std::string ResourcePath(const std::filesystem::path& file, const std::filesystem::path& folder) {
    return file.lexically_relative(folder).replace_extension().generic_string();
}

} // namespace

void Resources::Open(const std::vector<std::filesystem::path>& contentFolders) {
    Close();
    if (!contentFolders.empty()) GetState().folder = contentFolders.front();
    for (const auto& content : contentFolders) {
        if (!std::filesystem::is_directory(content))
            throw ArgumentError("there is no content folder " + content.string());
        for (const auto& kind : std::filesystem::directory_iterator(content)) {
            if (!kind.is_directory()) continue;
            auto& files = GetState().files[kind.path().filename().string()];
            for (const auto& file : std::filesystem::recursive_directory_iterator(kind))
                if (file.is_regular_file() && file.path().extension() != ".md")
                    files[ResourcePath(file.path(), kind.path())] = file.path();
        }
    }
}

void Resources::Close() {
    State& state = GetState();
    for (auto& [path, root] : state.templates)
        if (root) World::FreeTemplate(*root);
    state.templates.clear();
    state.assets.clear();
    state.files.clear();
}

const std::filesystem::path& Resources::ContentFolder() { return GetState().folder; }

std::optional<std::filesystem::path> Resources::FileOf(std::string_view kind, std::string_view path) {
    auto files = GetState().files.find(kind);
    if (files == GetState().files.end()) return {};
    auto file = files->second.find(std::string(path));
    return file == files->second.end() ? std::nullopt : std::optional(file->second);
}

std::vector<std::string> Resources::List(std::string_view kind, std::string_view folder) {
    std::vector<std::string> paths;
    auto files = GetState().files.find(kind);
    if (files == GetState().files.end()) return paths;
    std::string start = folder.empty() ? "" : std::string(folder) + "/";
    for (const auto& [path, file] : files->second)
        if (path.starts_with(start)) paths.push_back(path);
    return paths;
}

std::optional<std::string> Resources::LoadText(std::string_view path) {
    auto file = FileOf("texts", path);
    return file ? ReadFile(*file) : std::nullopt;
}

std::vector<Resources::TextFile> Resources::LoadTexts(std::string_view folder) {
    std::vector<TextFile> texts;
    for (const std::string& path : List("texts", folder))
        if (auto text = LoadText(path)) texts.push_back({path.substr(path.rfind('/') + 1), *text});
    std::ranges::sort(texts, {}, &TextFile::name);
    return texts;
}

void Resources::AddAssetKind(std::type_index type, std::string folder, Maker make) {
    GetState().kinds.insert_or_assign(type, Kind{std::move(folder), std::move(make)});
}

bool Resources::IsAssetKind(std::type_index type) { return GetState().kinds.contains(type); }

Asset* Resources::LoadAsset(std::type_index type, std::string_view path) {
    State& state = GetState();
    auto known = state.assets.find({type, std::string(path)});
    if (known != state.assets.end()) return known->second.get();
    auto kind = state.kinds.find(type);
    if (kind == state.kinds.end()) throw ArgumentError("no asset kind is registered for " + std::string(type.name()));
    auto file = FileOf(kind->second.folder, path);
    if (!file) return nullptr;
    auto& asset = state.assets[{type, std::string(path)}]; // a self-reference finds null here
    try {
        std::shared_ptr<Asset> made = kind->second.make(*file);
        made->SetName(std::string(path.substr(path.rfind('/') + 1)));
        made->m_IsLoaded = true;
        asset = std::move(made);
    } catch (const std::exception& error) {
        Console::Write(Severity::Error, file->string() + ": " + error.what());
    }
    return asset.get();
}

Ref<SceneObject> Resources::LoadTemplate(std::string_view path) {
    State& state = GetState();
    auto known = state.templates.find(path);
    if (known != state.templates.end()) return known->second;
    auto file = FileOf("templates", path);
    if (!file) return nullptr;
    SceneObject*& root = state.templates[std::string(path)]; // a template based on itself finds null here
    return root = ReadTemplateFile(*file);
}

} // namespace engine
