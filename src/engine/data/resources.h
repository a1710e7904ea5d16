#pragma once

#include "engine/basics/ref.h"
#include "engine/objects/asset.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

namespace engine {

class SceneObject;

// Loads the files in `content` by their case-sensitive path without extension: the picture "things/ball" is
// content/pictures/things/ball.svg. Files are indexed once at start and only indexed files are opened, so a name from a
// save or a server can't reach other paths. Markdown files aren't indexed.
class Resources {
public:
    // Indexes the folders as overlays: a file in a later folder hides the same path in an earlier one.
    static void Open(const std::vector<std::filesystem::path>& contentFolders);
    static void Close(); // destroys all loaded assets
    // Returns the first folder, the game's own, for tools that write content.
    static const std::filesystem::path& ContentFolder();

    // Returns the cached asset, loading it on first use. Returns null if the file is missing or faulty; logs the
    // latter.
    template <class T>
    static Ref<T> Load(std::string_view path) {
        return Ref<T>(static_cast<T*>(LoadAsset(typeid(T), path)));
    }
    // Returns a template: an object tree that isn't live. Its components can be read and called but get no steps.
    // `World::Copy` makes live instances of it.
    static Ref<SceneObject> LoadTemplate(std::string_view path);

    struct TextFile {
        std::string name; // without folder and extension
        std::string text;
    };
    static std::optional<std::string> LoadText(std::string_view path);
    static std::vector<TextFile> LoadTexts(std::string_view folder); // ordered by name

    // Returns the sorted paths of all files of a kind below `folder` ("" for all). Kinds are the folders of `content`.
    static std::vector<std::string> List(std::string_view kind, std::string_view folder = {});
    static std::optional<std::filesystem::path> FileOf(std::string_view kind, std::string_view path);

    // Registers an asset type with its folder and its factory function, which may throw.
    template <class T>
    static void AddKind(std::string folder, std::function<std::shared_ptr<T>(const std::filesystem::path& file)> make) {
        AddAssetKind(typeid(T), std::move(folder),
                     [make = std::move(make)](const std::filesystem::path& file) -> std::shared_ptr<Asset> {
                         return make(file);
                     });
    }
    // Loads an asset by run-time type, for JSON that names assets by path. Returns null if there is none.
    static Asset* LoadAsset(std::type_index type, std::string_view path);
    static bool IsAssetKind(std::type_index type);

private:
    using Maker = std::function<std::shared_ptr<Asset>(const std::filesystem::path& file)>;
    static void AddAssetKind(std::type_index type, std::string folder, Maker make);
};

} // namespace engine
