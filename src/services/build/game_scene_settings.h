#pragma once

#include "engine/data/data_asset.h"
#include "engine/records/fields.h"
#include "library/values/equality.h"

#include <string>
#include <vector>

namespace services {

// The location of a scene.
class SceneAddress {
public:
    SceneAddress() = default;
    explicit SceneAddress(std::string value)
        : _value(std::move(value)) {}

    const std::string& value() const { return _value; }
    bool operator==(const SceneAddress&) const = default;
    int32_t GetHashCode() const { return (_value.empty() ? 0 : HashOf(_value)) ^ 0x1A5D; }
    std::string ToString() const { return "SceneAddress(" + _value + ")"; }
    RECORD(NoBase, _value)

private:
    std::string _value;
};

// A scene's settings, known before it is loaded. Two with the same name are equal.
class GameSceneSettings final : public DataAsset {
public:
    enum class RoomEditorSupport : int32_t { NotSupported, SupportedForUserAndEditor, SupportedOnlyForEditor };

    const SceneAddress& sceneAddress() const { return _sceneAddress; }
    RoomEditorSupport supportsRoomEditor() const { return _supportsRoomEditor; }
    const std::vector<std::string>& bundlesRequired() const { return _bundlesRequired; }

    bool operator==(const GameSceneSettings& other) const { return Name() == other.Name(); }
    int32_t GetHashCode() const { return HashOf(Name()); }
    void Fields(FieldList&) override;

private:
    SceneAddress _sceneAddress;
    RoomEditorSupport _supportsRoomEditor = RoomEditorSupport::NotSupported;
    std::vector<std::string> _bundlesRequired; // content that must be available first
};

} // namespace services
