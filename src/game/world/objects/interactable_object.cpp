#include "game/world/objects/interactable_object.h"

#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_base.h"
#include "game/world/objects/post_drag_resolver.h"

namespace game {

FIELDS(InteractableObjectWithParameters, InteractableObject, m_ParameterObject)

void InteractableObject::AddInteraction(Component& obj, Component& target, Action<> d, float zet) {
    Misc::Run<BehaviourModelBase>(&obj, [&](BehaviourModelBase& model) {
        auto current = model.GetCurModel();
        if (current && current->GetPostDragResolver())
            current->GetPostDragResolver()->AddPostDragAlternative(target, zet, d);
    });
}

ObjectBase* InteractableObject::GetParentObject() const { return Misc::GetParentObject<ObjectBase>(Host()); }

static SceneObject* FindOwned(SceneObject& at, std::string_view name, const ObjectBase* owner) {
    if (!at.Active()) return nullptr;
    if (at.Name() == name && Misc::GetParentObject<ObjectBase>(at) == owner) return &at;
    for (SceneObject* child : at.Children())
        if (SceneObject* found = FindOwned(*child, name, owner)) return found;
    return nullptr;
}

SceneObject* InteractableObject::FindInObjectScope(SceneObject& t, std::string_view name) {
    if (name.empty()) return nullptr;
    return FindOwned(t, name, Misc::GetParentObject<ObjectBase>(t));
}

SceneObject* InteractableObject::FindInObject(SceneObject& t, std::string_view name) {
    SceneObject* found = FindInObjectScope(t, name);
    t.ForEach<ObjectBase>(In::ActiveBelow, [&](ObjectBase& nested) {
        if (!found) found = FindInObjectScope(nested.Host(), name);
    });
    return found;
}

} // namespace game
