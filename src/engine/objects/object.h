#pragma once

#include <cstdint>
#include <string>

namespace engine {

class Component;
class SceneObject;

// Anything that may die while others still refer to it: scene objects, components and assets. Refer to one with
// `Ref<T>` in fields and stored callbacks; a plain pointer is good for the length of one call only.
class Object {
public:
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    bool Alive() const;

    // Constant and unique while the program runs. Its decimal text serves as a key in many places.
    int32_t HashCode() const { return m_HashCode; }

    // For log lines: "Ball" or "Ball (Snapper)".
    virtual std::string Description() const;

protected:
    Object();
    // From now on every reference to this object reads as absent. The memory stays until it is deleted.
    void Expire();

private:
    friend struct RefBase;
    friend class CopyRun;
    friend class World;
    uint32_t m_Slot;
    uint32_t m_Generation; // kept here too: a reference made after the end must not come alive
    int32_t m_HashCode;
    Object* m_Copy = nullptr; // made by the copying that has this number
    uint32_t m_CopyRun = 0;
};

// The next number of the series that `Object::HashCode` uses, for plain things that need one too.
int32_t NextHashCode();

} // namespace engine
