#pragma once

#include "engine/basics/enum_names.h"
#include "engine/outside/remote_settings.h"
#include "layers.h"

#include <string>
#include <vector>

namespace services {

// The defaults that a build of the game has for its remote settings, from the text
// "Builder-Generated/RemoteConfigData":
//
//     { "m_Data": [ { "Key": "CanWatchAds", "Type": 0, "BoolValue": false }, ... ] }
//
// A string value that ends in ".json" names another text in `content`, which becomes the value.
struct RemoteConfigData {
    enum class ValueType : int32_t { Bool, Long, String };

    struct KeyAndValue {
        std::string Key;
        ValueType Type = ValueType::Bool;
        // Only the field that matches the type is used.
        std::string StringValue;
        int64_t LongValue = 0;
        bool BoolValue = false;

        std::string ToString() const;
    };
    std::vector<KeyAndValue> m_Data;

    static constexpr const char* ResourcePath = "Builder-Generated/RemoteConfigData";

    // Throws if the text is invalid.
    static RemoteConfigData Parse(std::string text);
    static RemoteConfigData LoadDefaultConfig();
};
ENUM_NAMES(RemoteConfigData::ValueType, Bool, Long, String)

} // namespace services
