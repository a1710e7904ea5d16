#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace engine {

class Component;
class SceneObject;

// Where to look for components. Below means the object itself first, then depth first, each object before its children.
// Above means the object itself first, then upwards. Disabled components are always found.
enum class In {
    Object,
    Below,       // inactive objects too
    ActiveBelow, // leaves out an inactive object with everything below it, the start included
    Above,
    ActiveAbove, // leaves out single inactive objects
};

inline constexpr size_t MaxComponentClasses = 4096;

// By concrete component class: how to get from a component to its T. 0 unknown yet, 1 it is none, else the distance in
// bytes with bit 1 set. A base lies at a fixed distance in each class, so one cast for each pair is enough.
template <class T>
inline int16_t CastTable[MaxComponentClasses];

struct Casts {
    int16_t* table;
    void* (*cast)(Component* component);
};

template <class T>
inline constexpr Casts CastsTo{CastTable<T>, [](Component* component) -> void* { return dynamic_cast<T*>(component); }};

// What a search found. A walk over it can't be broken by what it calls.
class Snapshot {
public:
    struct Entry {
        Component* component;
        void* typed;
    };
    void Add(Entry entry) {
        if (m_Size < Inline)
            m_First[m_Size] = entry;
        else
            m_Rest.push_back(entry);
        m_Size++;
    }
    size_t Size() const { return m_Size; }
    const Entry& operator[](size_t i) const { return i < Inline ? m_First[i] : m_Rest[i - Inline]; }

private:
    static constexpr size_t Inline = 32;
    size_t m_Size = 0;
    union {
        Entry m_First[Inline]; // not cleared: most searches find few
    };
    std::vector<Entry> m_Rest;
};

void Collect(const SceneObject& start, In in, const Casts& casts, Snapshot& found);
// Leaves out the parts below `start` whose own object carries an owner: they belong to that one.
void CollectOwned(const SceneObject& start, bool inactiveToo, const Casts& casts, const Casts& owner, Snapshot& found);
// In all loaded scenes, scene by scene and root by root.
void CollectAll(bool inactiveToo, const Casts& casts, Snapshot& found);
void* FindFirst(const SceneObject& start, In in, const Casts& casts);
bool IsAlive(const Component* component);

template <class T, class F>
void Visit(const Snapshot& found, F&& visit) {
    for (size_t i = 0; i < found.Size(); i++)
        if (IsAlive(found[i].component)) visit(*static_cast<T*>(found[i].typed));
}

} // namespace engine
