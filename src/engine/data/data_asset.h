#pragma once

#include "engine/objects/asset.h"
#include "engine/records/data_class.h"

namespace engine {

// Settings that several components share, written once: a file in `content/data` that begins with the class's name,
// {"$type": "DataSnapperHolder", "m_SnapNames": ["Ball"]}. Classes list their fields and are registered with
// `RegisterData`.
class DataAsset : public Asset, public Data {
public:
    using AssetKind = DataAsset; // every subclass is loaded as this one asset kind
};

} // namespace engine
