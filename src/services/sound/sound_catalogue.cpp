/*
 * Merges the catalogues into one sorted map from key to clip path. AddKey flattens a key's list
 * into separate names and throws on a fault. ReadSoundCatalogues catches that for each file, so a
 * faulty catalogue loses its remaining keys, while those already added stay and the other files
 * are still read.
 */
#include "services/sound/sound_catalogue.h"

#include "engine/basics/console.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/data/resources.h"

namespace services {

static void AddKey(JsonValue key, std::map<std::string, std::string>& clips) {
    int number = 0;
    for (JsonValue clip : key) {
        std::string name = std::string(key.Name()) + (++number > 1 ? std::to_string(number) : "");
        if (!Resources::FileOf("sounds", clip.Text()))
            throw JsonError("no such sound: " + std::string(clip.Text()), clip.Line());
        // Names are unique across all catalogues, and numbered ones can clash too: the second clip
        // of "Pour" and a key "Pour2" both claim "Pour2".
        if (!clips.emplace(name, clip.Text()).second) throw JsonError(name + " is listed twice", key.Line());
    }
    if (number == 0) throw JsonError("expected a list of sounds", key.Line());
}

std::map<std::string, std::string> ReadSoundCatalogues() {
    std::map<std::string, std::string> clips;
    for (const std::string& path : Resources::List("sounds")) {
        std::filesystem::path file = *Resources::FileOf("sounds", path);
        if (file.filename() != "catalogue.json") continue;
        try {
            Json catalogue(ReadFile(file).value_or(""));
            for (JsonValue key : catalogue.Root()) AddKey(key, clips);
        } catch (const FormatError& error) {
            Console::Write(Severity::Error, file.string() + ": " + error.what());
        }
    }
    return clips;
}

} // namespace services
