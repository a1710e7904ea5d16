#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace engine {

class Component;
class SceneObject;

// Where to search for components. Below visits the object, then its descendants depth first, parents before children.
// Above visits the object, then its ancestors. Disabled components are always found.
enum class In {
    Object,
    Below,       // inactive objects too
    ActiveBelow, // skips inactive objects and their descendants, even the start
    Above,
    ActiveAbove, // skips inactive objects but goes on to their ancestors
};

inline constexpr size_t MaxComponentClasses = 4096;

// Caches the cast from Component to T for each concrete component class: 0 is not known yet, 1 is not a T, anything
// else is the offset in bytes with bit 1 set. The offset is fixed per class, so one dynamic_cast per pair is enough.
template <class T>
inline int16_t CastTable[MaxComponentClasses];

struct Casts {
    int16_t* table;
    void* (*cast)(Component* component);
};

template <class T>
inline constexpr Casts CastsTo{CastTable<T>, [](Component* component) -> void* { return dynamic_cast<T*>(component); }};

// The result of a search. Safe to iterate while callbacks add or destroy components.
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
        Entry m_First[Inline]; // left uninitialised: most searches find few
    };
    std::vector<Entry> m_Rest;
};

void Collect(const SceneObject& start, In in, const Casts& casts, Snapshot& found);
// Like Collect, but skips each subtree below `start` whose root has an `owner` component.
void CollectOwned(const SceneObject& start, bool inactiveToo, const Casts& casts, const Casts& owner, Snapshot& found);
// Collects from all loaded scenes, in the order of scenes and of their roots.
void CollectAll(bool inactiveToo, const Casts& casts, Snapshot& found);
void* FindFirst(const SceneObject& start, In in, const Casts& casts);
bool IsAlive(const Component* component);

template <class T, class F>
void Visit(const Snapshot& found, F&& visit) {
    for (size_t i = 0; i < found.Size(); i++)
        if (IsAlive(found[i].component)) visit(*static_cast<T*>(found[i].typed));
}

} // namespace engine
