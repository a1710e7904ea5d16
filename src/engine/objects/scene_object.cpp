/*
 * Keeps the transforms, links and sibling order of the scene tree consistent. Setters store local
 * values and drop cached world matrices down the tree, and ToWorld rebuilds them on demand through
 * the parents. SetActive and SetParent hand over to World::Settle, which recomputes the active and
 * live flags and may run component steps before they return.
 */
#include "engine/objects/scene_object.h"

#include "engine/basics/errors.h"
#include "engine/objects/world.h"

namespace engine {

SceneObject::SceneObject(std::string name)
    : m_Name(std::move(name)) {}

SceneObject::~SceneObject() {
    // Frees the whole subtree but doesn't unlink this object from its parent, so an object
    // destroyed on its own must leave its siblings first, or the parent would delete it again.
    for (Component* component : m_Components) delete component;
    for (SceneObject* child : m_Children) delete child;
}

std::string SceneObject::Path() const { return m_Parent ? m_Parent->Path() + "/" + m_Name : m_Name; }

void SceneObject::SetActive(bool active) {
    if (m_ActiveSelf == active) return;
    m_ActiveSelf = active;
    World::Settle(*this);
}

void SceneObject::PlaceChanged() {
    if (!m_ToWorldKnown) return; // then all descendants are already invalid
    m_ToWorldKnown = false;
    for (SceneObject* child : m_Children) child->PlaceChanged();
}

void SceneObject::SetLocalPosition(Vector3 position) {
    m_LocalPosition = position;
    PlaceChanged();
}

void SceneObject::SetLocalRotation(Quaternion rotation) {
    m_LocalRotation = rotation;
    PlaceChanged();
}

void SceneObject::SetLocalScale(Vector3 scale) {
    m_LocalScale = scale;
    PlaceChanged();
}

const Matrix& SceneObject::ToWorld() const {
    if (!m_ToWorldKnown) {
        Matrix own = Matrix::Placed(m_LocalPosition, m_LocalRotation, m_LocalScale);
        // Fills the parent's cache first, so a known matrix implies known ones in its ancestors.
        // PlaceChanged relies on that when it stops early.
        m_ToWorld = m_Parent ? m_Parent->ToWorld() * own : own;
        m_ToWorldKnown = true;
    }
    return m_ToWorld;
}

// Returns the world scale of an object whose world rotation is already known.
static Vector3 ScaleOf(const SceneObject& object, Quaternion rotation) {
    if (!object.Parent()) return object.LocalScale();
    // Taking the rotation R off leaves the scale on the diagonal, signs included: R * diag(2, -3,
    // 1) becomes diag(2, -3, 1). Shear shows up off the diagonal and is dropped.
    Matrix upright = Matrix::FromRotation(rotation.Inverse()) * object.ToWorld();
    return {upright.x.x, upright.y.y, upright.z.z};
}

// A mirrored parent reverses its child's rotation, so that an object moving between mirrored parents doesn't jump.
// Recurses only once per level: asking the parent for both Rotation() and Scale() would be exponential in the depth.
Quaternion SceneObject::Rotation() const {
    if (!m_Parent) return m_LocalRotation;
    Quaternion above = m_Parent->Rotation();
    return above * m_LocalRotation.Mirrored(ScaleOf(*m_Parent, above));
}

Vector3 SceneObject::Scale() const { return ScaleOf(*this, Rotation()); }

void SceneObject::SetPosition(Vector3 position) {
    SetLocalPosition(m_Parent ? m_Parent->LocalPoint(position) : position);
}

void SceneObject::SetRotation(Quaternion rotation) {
    // Solves Rotation() for the local part: takes off the parent's rotation, then mirrors by the
    // parent's scale as Rotation() does.
    if (m_Parent) rotation = (m_Parent->Rotation().Inverse() * rotation).Mirrored(m_Parent->Scale());
    SetLocalRotation(rotation);
}

void SceneObject::PlaceInWorld(Vector3 position, Quaternion rotation, Vector3 scale) {
    SetPosition(position);
    SetRotation(rotation);
    // With a local scale of 1, Scale() measures what the ancestors contribute. For a wanted 3
    // under a parent scaled by 2, the local scale becomes 1.5; where an ancestor flattens an axis
    // to 0, the wanted value is stored undivided.
    SetLocalScale(Vector3::One());
    Vector3 one = Scale();
    auto part = [](float wanted, float unit) { return unit == 0 ? wanted : wanted / unit; };
    SetLocalScale({part(scale.x, one.x), part(scale.y, one.y), part(scale.z, one.z)});
}

void SceneObject::SetParent(SceneObject* parent, Keep keep) {
    if (parent == m_Parent) return;
    if (!Alive() || (parent && !parent->Alive())) ThrowNullReference();
    if (!m_Live || (parent && !parent->m_Live)) throw ArgumentError(m_Name + " can't move into or out of a template");
    // IsBelow is also true for the object itself, so this refuses self-parenting too. A cycle
    // would make the recursive walks endless.
    if (parent && parent->IsBelow(*this)) throw ArgumentError(m_Name + " can't become a child of its own descendant");
    for (const SceneObject* above = m_Parent; above; above = above->m_Parent)
        if (above->m_Ending) throw InvalidOperationError(m_Name + " is being destroyed with " + above->m_Name);
    Vector3 position = Position(), scale = Scale();
    Quaternion rotation = Rotation();

    SceneObject* oldParent = m_Parent;
    // Siblings() and GetScene() read m_Parent and m_Scene, so the old scene and list are fetched
    // before these change and the new list after.
    Scene* scene = parent ? nullptr : GetScene();
    std::erase(Siblings(), this);
    m_Parent = parent;
    m_Scene = scene;
    Siblings().push_back(this);
    PlaceChanged();

    if (keep == Keep::World) PlaceInWorld(position, rotation, scale);
    World::Settle(*this);
    World::NotifyChildrenChanged(oldParent);
    World::NotifyChildrenChanged(parent);
}

std::vector<SceneObject*>& SceneObject::Siblings() const {
    static std::vector<SceneObject*> none; // the siblings of a template's root
    // SetSiblingIndex inserts a template's root here, so the list is emptied at each call.
    none.clear();
    return m_Parent ? m_Parent->m_Children : m_Scene ? m_Scene->m_Roots : none;
}

SceneObject* SceneObject::Find(std::string_view path) const {
    if (path.empty()) return const_cast<SceneObject*>(this);
    // For "Arm/Hand", end is 3 and the child "Arm" searches for "Hand". On the last name both
    // bounds clamp to the path's size, leaving "" and so the child itself. There is no
    // backtracking into a second "Arm".
    size_t end = std::min(path.find('/'), path.size());
    for (SceneObject* child : m_Children)
        if (child->m_Name == path.substr(0, end)) return child->Find(path.substr(std::min(end + 1, path.size())));
    return nullptr;
}

bool SceneObject::IsCalled(std::string_view name) const {
    return m_Name == name || std::string_view(m_Name).substr(0, m_Name.find('%')) == name;
}

bool SceneObject::IsBelow(const SceneObject& other) const {
    for (const SceneObject* at = this; at; at = at->m_Parent)
        if (at == &other) return true;
    return false;
}

size_t SceneObject::SiblingIndex() const {
    const auto& siblings = Siblings();
    return static_cast<size_t>(std::ranges::find(siblings, this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(size_t index) {
    if (!Alive()) ThrowNullReference();
    auto& siblings = Siblings();
    std::erase(siblings, this);
    // Counted without this object: among 3 siblings, SIZE_MAX is cut to 2, the last place.
    index = std::min(index, siblings.size());
    siblings.insert(siblings.begin() + static_cast<std::ptrdiff_t>(index), this);
    World::NotifyChildrenChanged(m_Parent);
}

Component& SceneObject::Add(const ComponentClass& type) {
    Component& component = World::AddTo(*this, type);
    if (m_Live) World::Wake({&component});
    return component;
}

bool SceneObject::Send(std::string_view operation, const Argument& argument) const {
    bool received = false;
    ForEach<Component>(In::Object, [&](Component& one) { received |= CallOperation(one, operation, argument); });
    return received;
}

} // namespace engine
