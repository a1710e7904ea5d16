#include "engine/data/data_asset.h"

#include "engine/basics/errors.h"
#include "engine/basics/registration.h"
#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "engine/data/scene_file.h"

namespace engine {

// Returns a copy of the asset that "$from" names, or else a new record of "$type"; null if there is no such type.
static std::shared_ptr<Data> CreateRecord(JsonValue value) {
    if (JsonValue from = value["$from"]) {
        Ref<DataAsset> base = Resources::Load<DataAsset>(from.Text());
        if (!base) throw JsonError("no such data: " + std::string(from.Text()), from.Line());
        return CopyData(*base);
    }
    const DataClass* type = FindDataClass(value["$type"].Text());
    return type ? type->make() : nullptr;
}

static std::shared_ptr<DataAsset> ReadDataAsset(const std::filesystem::path& file) {
    Json json(ReadFile(file).value_or(""));
    auto made = std::dynamic_pointer_cast<DataAsset>(CreateRecord(json.Root()));
    if (!made) throw FormatError("expected a record with a known \"$type\"");
    Faults faults;
    AssetReader(json.Root(), &faults).Record(DataClassOf(*made).fields, static_cast<Data*>(made.get()));
    if (!faults.empty()) throw FormatError(faults.front());
    return made;
}

static void AddDataAssets() { Resources::AddKind<DataAsset>("data", ReadDataAsset); }
AT_REGISTRATION(AddDataAssets)

} // namespace engine
