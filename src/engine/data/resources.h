#pragma once

#include "engine/data/asset.h"
#include "engine/objects/ref.h"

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

// What `content` holds, found by path without extension, exactly as written: the picture "things/ball" is the file
// content/pictures/things/ball.svg. The files are listed once, at start, and only listed ones are ever opened, so a
// name that comes from a save or a server can't become a path on disk. Notes for people (.md) aren't listed.
class Resources {
public:
    // Folders that are laid over each other: a file in a later one hides that of the same path in an earlier one.
    static void Open(const std::vector<std::filesystem::path>& contentFolders);
    static void Close(); // ends all assets
    // The first of them: the game's own, for tools that write content.
    static const std::filesystem::path& ContentFolder();

    // None when there is no such file; a faulty one is logged. The same asset each time.
    template <class T>
    static Ref<T> Load(std::string_view path) {
        return Ref<T>(static_cast<T*>(LoadAsset(typeid(T), path)));
    }
    // A template is an object with all below it that isn't live: its components can be read and called, but take no
    // steps. `World::Copy` makes living ones of it.
    static Ref<SceneObject> LoadTemplate(std::string_view path);

    struct TextFile {
        std::string name; // without folder and extension
        std::string text;
    };
    static std::optional<std::string> LoadText(std::string_view path);
    static std::vector<TextFile> LoadTexts(std::string_view folder); // ordered by name

    // The paths of all files of a kind below a folder ("" for all), ordered. Kinds are the folders of `content`.
    static std::vector<std::string> List(std::string_view kind, std::string_view folder = {});
    static std::optional<std::filesystem::path> FileOf(std::string_view kind, std::string_view path);

    // Teaches a kind of asset: in which folder its files are, and how one is made. Making may throw.
    template <class T>
    static void AddKind(std::string folder, std::function<std::shared_ptr<T>(const std::filesystem::path& file)> make) {
        AddAssetKind(typeid(T), std::move(folder),
                     [make = std::move(make)](const std::filesystem::path& file) -> std::shared_ptr<Asset> {
                         return make(file);
                     });
    }
    // Any asset class by its type, for data that names assets by path; null when there is none.
    static Asset* LoadAsset(std::type_index type, std::string_view path);
    static bool IsAssetKind(std::type_index type);

private:
    using Maker = std::function<std::shared_ptr<Asset>(const std::filesystem::path& file)>;
    static void AddAssetKind(std::type_index type, std::string folder, Maker make);
};

} // namespace engine
