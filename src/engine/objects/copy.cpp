#include "engine/objects/copy.h"

#include "engine/objects/world.h"
#include "engine/records/data_class.h"

namespace engine {

CopyRun::CopyRun() {
    static uint32_t last = 0;
    m_Number = ++last;
}

SceneObject& CopyRun::Copy(const SceneObject& original) {
    SceneObject& copy = CopyTree(original, nullptr);
    for (Component* component : m_WithLinks) RemapLinks(component->GetClass().fields, component);
    return copy;
}

SceneObject& CopyRun::CopyTree(const SceneObject& original, SceneObject* parent) {
    SceneObject& copy = World::CreateTemplate(original.Name(), parent);
    auto remember = [this](const Object& from, Object& to) {
        Object& noted = const_cast<Object&>(from);
        noted.m_Copy = &to;
        noted.m_CopyRun = m_Number;
    };
    remember(original, copy);
    copy.m_Tag = original.m_Tag;
    copy.m_Layer = original.m_Layer;
    copy.SetActive(original.ActiveSelf());
    copy.SetLocalPosition(original.LocalPosition());
    copy.SetLocalRotation(original.LocalRotation());
    copy.SetLocalScale(original.LocalScale());
    for (const Component* component : original.Components()) {
        if (!component->Alive()) continue;
        const ComponentClass& type = component->GetClass();
        Component& made = World::AddTo(copy, type);
        remember(*component, made);
        made.SetEnabled(component->Enabled());
        for (const Field& field : type.fields.fields) field.ops->assign(field.In(&made), field.In(component));
        if (type.fields.links) m_WithLinks.push_back(&made);
    }
    for (const SceneObject* child : original.Children())
        if (child->Alive()) CopyTree(*child, &copy);
    return copy;
}

void CopyRun::RemapLinks(const FieldTable& table, void* object) {
    for (const Field& field : table.fields)
        if (field.ops->links) field.ops->transfer(*this, field.In(object));
}

void CopyRun::Link(RefBase& link, const LinkType&) {
    Object* target = link.Target();
    if (!target || target->m_CopyRun != m_Number) return;
    // Both have the same class, so the field's pointer has the same offset in each.
    auto distance = static_cast<char*>(link.m_Ptr) - reinterpret_cast<char*>(target);
    link = RefBase(reinterpret_cast<char*>(target->m_Copy) + distance, target->m_Copy);
}

void CopyRun::Shared(std::shared_ptr<Data>& data) {
    if (!data) return;
    for (auto& [from, to] : m_Shared)
        if (from == data) {
            data = to;
            return;
        }
    std::shared_ptr<Data> copy = CopyData(*data);
    m_Shared.emplace_back(data, copy);
    data = copy;
    RemapLinks(DataClassOf(*copy).fields, copy.get());
}

} // namespace engine
