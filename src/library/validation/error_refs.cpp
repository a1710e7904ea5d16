#include "library/validation/error_refs.h"

namespace library::Validation {

static std::string NameOf(const Object* object) { return object ? object->Description() : "null"; }

const std::shared_ptr<const FieldBelowRef>& FieldBelowRef::instance() {
    static const auto shared = std::make_shared<const FieldBelowRef>();
    return shared;
}

std::string SceneErrorRef::AsString() const {
    return "[ScenePath=" + scenePath + ", ObjetName=" + sceneObjectName + ", path=" + path + "]";
}

std::string PrefabErrorRef::AsString() const {
    return "[PrefabName=" + NameOf(prefab.Get()) + ", ObjectName=" + NameOf(go.Get()) + ", path=" + path + "]";
}

Option<Ref<const Object>> PrefabErrorRef::GetContext() const { return Option<>::A(Ref<const Object>(prefab.Get())); }

std::string ObjectErrorRef::AsString() const { return "[ObjectName=" + NameOf(o.Get()) + ", path=" + path + "]"; }

Option<Ref<const Object>> ObjectErrorRef::GetContext() const { return Option<>::A(o); }

std::string DataAssetErrorRef::AsString() const { return "[DataAssetName=" + NameOf(o.Get()) + ", path=" + path + "]"; }

} // namespace library::Validation
