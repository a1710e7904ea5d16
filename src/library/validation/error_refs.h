#pragma once

#include "engine/objects/asset.h"
#include "engine/objects/scene_object.h"
#include "library/validation/errors.h"

namespace library::Validation {

// The places of errors. Each `path` leads from the object to the field: "Lid:Door.m_Sounds.2".

struct FieldBelowRef final : IErrorRef {
    static const std::shared_ptr<const FieldBelowRef>& instance();
    std::string AsString() const override { return "field below"; }
};

// Holds names only, because a scene is unloaded after its check.
struct SceneErrorRef final : IErrorRef {
    SceneErrorRef(std::string scene, const SceneObject& object, std::string path)
        : scenePath(std::move(scene))
        , sceneObjectName(object.Name())
        , path(std::move(path)) {}
    std::string AsString() const override;

    std::string scenePath, sceneObjectName, path;
};

struct PrefabErrorRef final : IErrorRef {
    PrefabErrorRef(Ref<const SceneObject> prefab, Ref<const SceneObject> go, std::string path)
        : prefab(prefab)
        , go(go)
        , path(std::move(path)) {}
    std::string AsString() const override;
    Option<Ref<const Object>> GetContext() const override;

    Ref<const SceneObject> prefab, go;
    std::string path;
};

struct ObjectErrorRef : IErrorRef {
    ObjectErrorRef(Ref<const Object> o, std::string path)
        : o(o)
        , path(std::move(path)) {}
    std::string AsString() const override;
    Option<Ref<const Object>> GetContext() const override;

    Ref<const Object> o;
    std::string path;
};

struct SceneObjectErrorRef final : ObjectErrorRef {
    SceneObjectErrorRef(Ref<const SceneObject> go, std::string path)
        : ObjectErrorRef(go.Get(), std::move(path)) {}
};

struct DataAssetErrorRef final : ObjectErrorRef {
    DataAssetErrorRef(Ref<const Asset> dataAsset, std::string path)
        : ObjectErrorRef(dataAsset.Get(), std::move(path)) {}
    std::string AsString() const override;
};

} // namespace library::Validation
