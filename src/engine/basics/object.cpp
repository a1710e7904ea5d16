/*
 * Gives each object a numbered slot and detects dead references by generation. A reference stores
 * the slot and the object's generation, and is alive while the slot still has that generation.
 */
#include "engine/basics/object.h"

#include "engine/basics/errors.h"
#include "engine/basics/ref.h"
#include "engine/basics/suspended.h"

#include <typeinfo>
#include <vector>

namespace engine {

namespace {

// Returns the freed slots, reused last first. Never destroyed: assets held by statics free their slots late.
std::vector<uint32_t>& FreeSlots() {
    static auto* slots = new std::vector<uint32_t>;
    return *slots;
}
// Starts at 1, so slot 0 is never handed out.
uint32_t g_UsedSlots = 1;
Object* g_Objects[MaxObjects];

uint32_t TakeSlot() {
    if (FreeSlots().empty()) {
        if (g_UsedSlots == MaxObjects) throw InvalidOperationError("too many live objects");
        g_Generation[g_UsedSlots] = 1;
        return g_UsedSlots++;
    }
    // A reused slot keeps the generation that `Expire` raised, so references to its former object
    // stay null.
    uint32_t slot = FreeSlots().back();
    FreeSlots().pop_back();
    return slot;
}

} // namespace

int32_t NextHashCode() {
    static uint32_t last = 0;
    return static_cast<int32_t>(++last);
}

Object::Object()
    : m_Slot(TakeSlot())
    , m_Generation(g_Generation[m_Slot])
    , m_HashCode(NextHashCode()) {
    g_Objects[m_Slot] = this;
}

Object::~Object() {
    // References become null before the coroutines are destroyed, and the slot is freed last, so
    // that no object created meanwhile can take it.
    Expire();
    Suspended::DestroyAll(*this);
    FreeSlots().push_back(m_Slot);
}

void Object::Expire() {
    // Only the first call raises the generation, so the destructor may expire an object that has
    // expired already.
    if (g_Generation[m_Slot] == m_Generation) g_Generation[m_Slot]++;
}

bool Object::Alive() const { return g_Generation[m_Slot] == m_Generation; }

std::string Object::Description() const { return ReadableName(typeid(*this)); }

RefBase::RefBase(void* pointer, const Object* object) {
    if (!object) return;
    m_Ptr = pointer;
    m_Slot = object->m_Slot;
    m_Generation = object->m_Generation;
}

Object* RefBase::Target() const { return Alive() ? g_Objects[m_Slot] : nullptr; }

void ThrowNullReference() { throw NullReferenceError(); }

} // namespace engine
