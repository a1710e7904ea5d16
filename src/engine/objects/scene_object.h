#pragma once

#include "engine/basics/ref.h"
#include "engine/maths/matrix.h"
#include "engine/objects/search.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Component;
class Scene;
struct Argument;
struct ComponentClass;
template <class T>
const ComponentClass& ClassOf(); // see component_class.h, at the end of this file

// Which transform SetParent preserves.
enum class Keep { World, Local };

// A node of the scene tree: a name, a transform, components, and children that move with it. `World` creates and
// destroys it.
class SceneObject final : public Object {
public:
    ~SceneObject() override;

    const std::string& Name() const { return m_Name; }
    bool IsCalled(std::string_view name) const; // also matches without the name's "%..." suffix
    void SetName(std::string name) { m_Name = std::move(name); }
    // Returns the names from the root object down to this one, joined by "/".
    std::string Path() const;
    std::string Description() const override { return m_Name; }

    std::string m_Tag;
    int m_Layer = 0; // see engine/objects/layers.h

    bool ActiveSelf() const { return m_ActiveSelf; }
    bool Active() const { return m_Active; } // true if it and all its ancestors are ActiveSelf
    void SetActive(bool active);

    // Transform. z is depth: smaller is nearer to the player. Angles are in degrees, returned in [0, 360).
    Vector3 LocalPosition() const { return m_LocalPosition; }
    Quaternion LocalRotation() const { return m_LocalRotation; }
    Vector3 LocalAngles() const { return m_LocalRotation.Angles(); }
    Vector3 LocalScale() const { return m_LocalScale; }
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalAngles(Vector3 degrees) { SetLocalRotation(Quaternion::FromAngles(degrees)); }
    void SetLocalScale(Vector3 scale);

    Vector3 Position() const { return ToWorld().origin; }
    Quaternion Rotation() const;
    Vector3 Angles() const { return Rotation().Angles(); }
    Vector3 Scale() const; // negative along axes that an ancestor mirrors
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);
    void SetAngles(Vector3 degrees) { SetRotation(Quaternion::FromAngles(degrees)); }

    const Matrix& ToWorld() const;
    Matrix ToLocal() const { return ToWorld().Inverse(); }
    Vector3 WorldPoint(Vector3 local) const { return ToWorld().Point(local); }
    Vector3 LocalPoint(Vector3 world) const { return ToLocal().Point(world); }

    // Hierarchy.
    SceneObject* Parent() const { return m_Parent; }
    // Makes this object the last child of `parent`, or a root of its scene if `parent` is null. Does nothing if that is
    // its parent already. Throws for parts of templates, and once the destruction of an ancestor has begun: nothing
    // leaves it then.
    void SetParent(SceneObject* parent, Keep keep = Keep::World);
    const std::vector<SceneObject*>& Children() const { return m_Children; }
    SceneObject* Child(size_t index) const { return m_Children.at(index); }
    // Finds a descendant by its "/"-separated path, taking the first match at each level, inactive ones too. Returns
    // this object for "", and null if nothing matches.
    SceneObject* Find(std::string_view path) const;
    bool IsBelow(const SceneObject& other) const; // also true for `other` itself
    size_t SiblingIndex() const;
    void SetSiblingIndex(size_t index);
    void MoveToFirst() { SetSiblingIndex(0); }
    void MoveToLast() { SetSiblingIndex(SIZE_MAX); }

    // Components.
    const std::vector<Component*>& Components() const { return m_Components; }
    // Adds a component. If the object is active, its CreationStep runs before this returns.
    template <class T>
    T& Add() {
        return static_cast<T&>(Add(ClassOf<T>()));
    }
    Component& Add(const ComponentClass& type);
    template <class T>
    T* Get(In in = In::Object) const {
        return static_cast<T*>(FindFirst(*this, in, CastsTo<T>));
    }
    template <class T>
    T& GetOrAdd() {
        T* found = Get<T>();
        return found ? *found : Add<T>();
    }
    template <class T, class F>
    void ForEach(In in, F&& visit) const {
        Snapshot found;
        Collect(*this, in, CastsTo<T>, found);
        Visit<T>(found, visit);
    }
    template <class T>
    std::vector<T*> All(In in) const {
        std::vector<T*> all;
        ForEach<T>(in, [&all](T& one) { all.push_back(&one); });
        return all;
    }
    // Calls the named operation on every component that has it. Returns false if none does.
    bool Send(std::string_view operation, const Argument& argument) const;

private:
    friend class World;
    friend class Scene;
    explicit SceneObject(std::string name);
    void PlaceChanged();
    void PlaceInWorld(Vector3 position, Quaternion rotation, Vector3 scale);
    std::vector<SceneObject*>& Siblings() const;
    Scene* GetScene() const { return m_Parent ? m_Parent->GetScene() : m_Scene; } // null for templates

    std::string m_Name;
    SceneObject* m_Parent = nullptr;
    Scene* m_Scene = nullptr; // set on root objects only
    std::vector<SceneObject*> m_Children;
    std::vector<Component*> m_Components;
    Vector3 m_LocalPosition, m_LocalScale{1, 1, 1};
    Quaternion m_LocalRotation;
    mutable Matrix m_ToWorld;
    mutable bool m_ToWorldKnown = false;
    bool m_ActiveSelf = true;
    bool m_Active = true;
    bool m_Live = false; // in a scene, not in a template
    bool m_Ending = false;
};

} // namespace engine

// Callers of Add<T>() need the definition of ClassOf<T>().
#include "engine/objects/component_class.h"
