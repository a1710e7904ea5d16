#pragma once

#include "engine/records/archive.h"

#include <initializer_list>
#include <string>
#include <typeinfo>
#include <vector>

namespace engine {

// Type-erased operations on a field of one type.
struct FieldOps {
    void (*transfer)(Archive& archive, void* field);
    void (*assign)(void* field, const void* from);
    const std::type_info* type;
    bool links; // may hold references, which must be remapped when the object is copied
};

// A constraint that the content check puts on a field's value. The game itself ignores it.
enum class FieldMark : uint8_t { None, NonEmpty, NonEmptyAllowNullObjects, NonZero, NonNegative };

struct Field {
    std::string name;
    uint32_t offset; // from the start of the object that lists it
    const FieldOps* ops;
    FieldMark mark = FieldMark::None;

    void* In(void* object) const { return static_cast<char*>(object) + offset; }
    const void* In(const void* object) const { return static_cast<const char*>(object) + offset; }
};

// The fields of one class in declaration order, inherited ones first. Built once per class.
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
    FieldMark mark;
    template <class T>
        requires(!std::is_same_v<std::remove_const_t<T>, FieldRef>)
    FieldRef(T& field, FieldMark mark = FieldMark::None)
        : at(&field)
        , ops(&OpsFor<T>)
        , mark(mark) {}
};

// Marks for a field list: FIELDS(Door, Component, NonEmpty(m_Text), NonZero(m_Speed), m_Next)
// Demands a string or list that isn't empty, and references that aren't null.
inline FieldRef NonEmpty(FieldRef field) {
    field.mark = FieldMark::NonEmpty;
    return field;
}
// Demands the same, but accepts null references.
inline FieldRef NonEmptyAllowNullObjects(FieldRef field) {
    field.mark = FieldMark::NonEmptyAllowNullObjects;
    return field;
}
inline FieldRef NonZero(FieldRef field) {
    field.mark = FieldMark::NonZero;
    return field;
}
inline FieldRef NonNegative(FieldRef field) {
    field.mark = FieldMark::NonNegative;
    return field;
}

// Builds a FieldTable. Passed to `Fields` of a throwaway instance.
class FieldList {
public:
    explicit FieldList(const void* object)
        : m_Object(object) {}
    // Adds fields. `names` is the macro's stringified, comma-separated argument list.
    void operator()(std::string_view names, std::initializer_list<FieldRef> fields);
    FieldTable Take() { return std::move(m_Table); }

private:
    const void* m_Object;
    FieldTable m_Table;
};

// The `Base` argument of FIELDS and RECORD for a class without a base.
struct NoBase {
    static void Fields(FieldList&) {}
};

// Use in the .cpp of a class that declares `void Fields(FieldList&) override;`: FIELDS(Door, Component, m_Text, m_Next)
#define FIELDS(Class, Base, ...)                                                                                       \
    void Class::Fields(::engine::FieldList& list) {                                                                    \
        Base::Fields(list);                                                                                            \
        list(#__VA_ARGS__, {__VA_ARGS__});                                                                             \
    }

// Use inside a small value class: struct Point { Vector3 m_At; int m_N = 0; RECORD(NoBase, m_At, m_N) };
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
    requires(HasFields<T>)
void Transfer(Archive& archive, T& record) { archive.Record(TableOf<T>(), &record); }

} // namespace engine
