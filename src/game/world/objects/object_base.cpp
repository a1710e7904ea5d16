#include "game/world/objects/object_base.h"

#include "engine/objects/component_class.h"
#include "engine/objects/layers.h"
#include "engine/objects/world.h"
#include "game/world/registry/object_registries.h"

namespace game {

FIELDS(SemiDynamicObject, ObjectBase, m_CollisionMask)

void ObjectBase::SetId(std::string id) {
    size_t open = id.find('('), close = id.find(')');
    if (open != std::string::npos && close != std::string::npos && open > 0 && close > open) {
        size_t from = id[open - 1] == ' ' ? open - 1 : open;
        id.erase(from, close - from + 1);
    }
    Host().SetName(std::move(id));
}

std::string ObjectBase::GetSavePath() const {
    std::string path;
    for (SceneObject* at = Host().Parent(); at; at = at->Parent()) {
        if (at->Get<ObjectBase>()) {
            path = "(" + at->Name() + ")" + path;
            break;
        }
        path = "/" + at->Name() + path;
    }
    return path.starts_with('/') ? path.substr(1) : path;
}

void StaticObject::FirstFrameStep() {
    if (auto* registry = RegisterManager::Module<StaticObjectsRegistrator>()) registry->Register(*this);
    m_Registered = true;
}

void StaticObject::Dispose() {
    if (!m_Registered) return;
    if (auto* registry = RegisterManager::Module<StaticObjectsRegistrator>()) registry->Unregister(*this);
    m_Registered = false;
}

SemiDynamicObject::SemiDynamicObject()
    : m_CollisionMask(Layers::Mask("Ground") | Layers::Mask("GroundTable")) {}

bool SemiDynamicObject::IsTooLargeForShelves(uint32_t mask) { return !(mask & Layers::Mask("GroundShelf")); }

COMPONENTS(StaticObject)

} // namespace game
