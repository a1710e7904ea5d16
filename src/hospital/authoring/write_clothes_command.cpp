#include "engine/data/document.h"
#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/world.h"
#include "engine/play/script_commands.h"
#include "hospital/authoring/clothes_build_center.h"
#include "library/core/log.h"

namespace hospital {

// A sprite's name is only the last step of its path, and the outfits' pictures share their names.
static std::string PathOf(const Ref<Sprite>& sprite) {
    if (!sprite) return {};
    for (const std::string& path : Resources::List("pictures"))
        if (path.ends_with(sprite->Name()) && Resources::Load<Sprite>(path) == sprite) return path;
    throw ArgumentError("the sprite " + sprite->Name() + " has no file");
}

static std::string JsonOf(const Field& field, Data& data) {
    std::string json;
    if (*field.ops->type == typeid(Ref<Sprite>)) {
        AppendJsonText(json, PathOf(*static_cast<Ref<Sprite>*>(field.In(&data))));
    } else {
        DocumentWriter writer(json);
        field.ops->transfer(writer, field.In(&data));
    }
    return json;
}

// Returns a data file with one line for each field that differs from its default.
static std::string DataFileOf(DataClothes& clothes) {
    DataClothes defaults;
    std::string text = R"({ "$type": "DataClothes")";
    for (const Field& field : DataClassOf(clothes).fields.fields)
        if (std::string json = JsonOf(field, clothes); json != JsonOf(field, defaults))
            text += ",\n  \"" + field.name + "\": " + json;
    return text + " }\n";
}

// "write-clothes [FOLDER] [as NAME]" writes the working copy of `CB_Parts` as clothes/NAME.json below FOLDER, or else
// below the data folder. The default is the name of the loaded outfit; one begun from blank has none.
static void WriteClothes(const ScriptCommands::Words& words) {
    auto as = std::ranges::find(words, "as");
    ScriptCommands::Words folderWords(words.begin(), as), nameWords(as == words.end() ? as : as + 1, words.end());
    auto* parts = World::FindFirst<CB_Parts>();
    Ref<DataClothes> clothes = parts ? parts->GetNewData() : nullptr;
    if (!clothes) throw ArgumentError("no outfit is loaded: edit CB_Data.m_Data first");
    std::string name = nameWords.empty() ? clothes->Name() : Joined(nameWords);
    if (name.empty()) throw ArgumentError("the outfit has no name yet: add \"as NAME\"");
    std::filesystem::path folder = folderWords.empty() ? DataFolder() : std::filesystem::path(Joined(folderWords));
    std::filesystem::path file = folder / "clothes" / (name + ".json");
    WriteFile(file, DataFileOf(*clothes));
    Log::Info("wrote " + file.string());
}

static void AddWriteClothesCommand() { ScriptCommands::Add("write-clothes", WriteClothes); }
AT_REGISTRATION(AddWriteClothesCommand)

} // namespace hospital
