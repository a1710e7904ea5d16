#pragma once

#include "engine/data/archive.h"

#include <initializer_list>
#include <string>
#include <typeinfo>
#include <vector>

namespace engine {

// What can be done with a field of one type, whatever class it stands in.
struct FieldOps {
    void (*transfer)(Archive& archive, void* field);
    void (*assign)(void* field, const void* from);
    const std::type_info* type;
    bool links; // may hold references, which must be turned to the copy when an object is copied
};

struct Field {
    std::string name;
    uint32_t offset; // from the start of the object that lists it
    const FieldOps* ops;

    void* In(void* object) const { return static_cast<char*>(object) + offset; }
    const void* In(const void* object) const { return static_cast<const char*>(object) + offset; }
};

// The fields of one class, inherited ones first, in the order of their declaration. Made once for each class.
struct FieldTable {
    std::vector<Field> fields;
    bool links = false;

    const Field* Find(std::string_view name) const;
};

template <class T>
inline constexpr FieldOps OpsFor{
    [](Archive& archive, void* field) { Transfer(archive, *static_cast<T*>(field)); },
    [](void* field, const void* from) { *static_cast<T*>(field) = *static_cast<const T*>(from); }, &typeid(T),
    MayHoldLinks<T>};

struct FieldRef {
    const void* at;
    const FieldOps* ops;
    template <class T>
    FieldRef(T& field)
        : at(&field)
        , ops(&OpsFor<T>) {}
};

// Passed through a class's `Fields`, on an instance made for that purpose, to learn what it has.
class FieldList {
public:
    explicit FieldList(const void* object)
        : m_Object(object) {}
    // `names` is the text of the arguments, separated by commas.
    void operator()(std::string_view names, std::initializer_list<FieldRef> fields);
    FieldTable Take() { return std::move(m_Table); }

private:
    const void* m_Object;
    FieldTable m_Table;
};

// For a value class's `Fields` without a listed base.
struct NoBase {
    static void Fields(FieldList&) {}
};

// Beside a class that declares `void Fields(FieldList&) override;`, in its .cpp: FIELDS(Door, Component, m_Text,
// m_Next)
#define FIELDS(Class, Base, ...)                                                                                       \
    void Class::Fields(::engine::FieldList& list) {                                                                    \
        Base::Fields(list);                                                                                            \
        list(#__VA_ARGS__, {__VA_ARGS__});                                                                             \
    }

// Inside a small value class, in its header: struct Point { float3 m_At; int m_N = 0; RECORD(NoBase, m_At, m_N) };
#define RECORD(Base, ...)                                                                                              \
    void Fields(::engine::FieldList& list) {                                                                           \
        Base::Fields(list);                                                                                            \
        list(#__VA_ARGS__, {__VA_ARGS__});                                                                             \
    }

template <class T>
const FieldTable& TableOf() {
    static const FieldTable table = [] {
        T instance;
        FieldList list(&instance);
        instance.Fields(list);
        return list.Take();
    }();
    return table;
}

template <class T>
    requires HasFields<T>
void Transfer(Archive& archive, T& record) { archive.Record(TableOf<T>(), &record); }

} // namespace engine
