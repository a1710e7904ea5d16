#include "engine/data/data_asset.h"

#include "engine/basics/errors.h"
#include "engine/basics/registration.h"
#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "engine/data/scene_file.h"

namespace engine {

static std::shared_ptr<DataAsset> ReadDataAsset(const std::filesystem::path& file) {
    Json json(ReadFile(file).value_or(""));
    const DataClass* type = FindDataClass(json.Root()["$type"].Text());
    std::shared_ptr<DataAsset> made = type ? std::dynamic_pointer_cast<DataAsset>(type->make()) : nullptr;
    if (!made) throw FormatError("expected a record with a known \"$type\"");
    Faults faults;
    AssetReader(json.Root(), &faults).Record(type->fields, static_cast<Data*>(made.get()));
    if (!faults.empty()) throw FormatError(faults.front());
    return made;
}

static void AddDataAssets() { Resources::AddKind<DataAsset>("data", ReadDataAsset); }
AT_REGISTRATION(AddDataAssets)

} // namespace engine
