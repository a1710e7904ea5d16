#pragma once

#include <cstdint>
#include <string>

namespace engine {

class Component;
class SceneObject;
class Suspended;

// Base class of everything that can be destroyed while still referenced: scene objects, components and assets. Use
// `Ref<T>` in fields and stored callbacks; a raw pointer is valid only for the duration of a call.
class Object {
public:
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    bool Alive() const;

    // Returns an id that is constant and unique while the program runs. Often used as a key, in decimal.
    int32_t HashCode() const { return m_HashCode; }

    // Returns a name for log messages: "Ball" or "Ball (Snapper)".
    virtual std::string Description() const;

protected:
    Object();
    // Makes every Ref to this object null. The memory stays valid until the object is deleted.
    void Expire();

private:
    friend struct RefBase;
    friend class CopyRun;
    friend class Suspended;
    friend class World;
    uint32_t m_Slot;
    uint32_t m_Generation; // stored here too, so that a Ref made after Expire() is null
    int32_t m_HashCode;
    Object* m_Copy = nullptr; // this object's copy in the CopyRun numbered m_CopyRun
    uint32_t m_CopyRun = 0;
    Suspended* m_Suspended = nullptr; // the coroutines that end with this object
};

// Returns a new id from the sequence behind `Object::HashCode`, for classes that aren't Objects.
int32_t NextHashCode();

} // namespace engine
