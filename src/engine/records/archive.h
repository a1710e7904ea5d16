#pragma once

#include "engine/basics/enum_names.h"
#include "engine/basics/ordered.h"
#include "engine/basics/ref.h"
#include "engine/maths/rotation.h"
#include "engine/maths/shapes.h"

#include <array>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>
#include <vector>

namespace engine {

class Data;
class FieldList;
struct FieldTable;
struct LinkType;

// Visits the fields of an object to read them, write them or remap their references. `Transfer` passes it one field; a
// new field type needs one overload of `Transfer`.
class Archive {
public:
    virtual ~Archive() = default;

    virtual void Value(bool& value) = 0;
    virtual void Value(int64_t& value) = 0;
    virtual void Value(uint64_t& value) = 0;
    virtual void Value(float& value) = 0;
    virtual void Value(double& value) = 0;
    virtual void Value(std::string& value) = 0;
    // Visits a vector or colour. `names` has one letter for each number.
    virtual void Numbers(std::span<float> values, const char* names) = 0;
    virtual void Enumeration(int64_t& value, std::span<const EnumName> names) = 0;
    // Called after one of these has read a number that doesn't fit the field. The field keeps its value.
    virtual void OutOfRange() {}

    // Begins a list; a reader sets `size` to the stored length. Call `Item` before each element. Returns false if the
    // list should be left unchanged.
    virtual bool BeginList(size_t& size) = 0;
    virtual void Item(size_t index) = 0;
    virtual void EndList() = 0;

    virtual void Record(const FieldTable& table, void* record) = 0;
    virtual void Link(RefBase& link, const LinkType& type) = 0;
    // Visits a polymorphic record, which several fields may share.
    virtual void Shared(std::shared_ptr<Data>& data) = 0;
};

// An Archive that skips plain values and visits every item of a list: for finding references and nested records.
class RecordWalker : public Archive {
public:
    void Value(bool&) override {}
    void Value(int64_t&) override {}
    void Value(uint64_t&) override {}
    void Value(float&) override {}
    void Value(double&) override {}
    void Value(std::string&) override {}
    void Numbers(std::span<float>, const char*) override {}
    void Enumeration(int64_t&, std::span<const EnumName>) override {}
    bool BeginList(size_t&) override { return true; }
    void Item(size_t) override {}
    void EndList() override {}
};

// The target type of a reference field.
struct LinkType {
    const std::type_info* type;
    const std::type_info* assetKind; // the type under which `Resources` loads it
    // Casts the object to the field's type. Returns null if it has another type.
    void* (*cast)(Object* object);
};

// Base class of polymorphic records, which are stored with their class name.
class Data {
public:
    virtual ~Data() = default;
    virtual void Fields(FieldList&) {}
    // Returns the name it is stored under, if its class serves several kinds (see `RegisterDataKind`).
    virtual std::string_view KindName() const { return {}; }
};

template <class T>
concept HasFields = std::is_class_v<T> && !std::is_base_of_v<Object, T> && requires(T & value, FieldList& list) {
    value.Fields(list);
};

template <class T>
inline constexpr bool IsPlainField =
    std::is_arithmetic_v<T> || std::is_enum_v<T> || std::is_same_v<T, std::string> || std::is_same_v<T, Vector2> ||
    std::is_same_v<T, Vector3> || std::is_same_v<T, Color> || std::is_same_v<T, Quaternion> || std::is_same_v<T, Rect>;
template <class T>
inline constexpr bool MayHoldLinks = !IsPlainField<T>;
template <class T>
inline constexpr bool MayHoldLinks<std::vector<T>> = MayHoldLinks<T>;

template <class T, class Wide>
T Narrow(Archive& archive, Wide read, T fallback) {
    if (std::in_range<T>(read)) return static_cast<T>(read);
    archive.OutOfRange();
    return fallback;
}

template <class T>
    requires(std::is_arithmetic_v<T>)
void Transfer(Archive& archive, T& value) {
    if constexpr (std::is_same_v<T, bool> || std::is_floating_point_v<T>) {
        archive.Value(value);
    } else {
        std::conditional_t<std::is_signed_v<T>, int64_t, uint64_t> wide = value;
        archive.Value(wide);
        value = Narrow(archive, wide, value);
    }
}
template <class T>
    requires(std::is_enum_v<T>)
void Transfer(Archive& archive, T& value) {
    auto narrow = static_cast<std::underlying_type_t<T>>(value);
    int64_t number = narrow;
    archive.Enumeration(number, NamesOf<T>());
    value = static_cast<T>(Narrow(archive, number, narrow));
}
inline void Transfer(Archive& archive, std::string& value) { archive.Value(value); }
inline void Transfer(Archive& archive, Vector2& v) { archive.Numbers({&v.x, 2}, "xy"); }
inline void Transfer(Archive& archive, Vector3& v) { archive.Numbers({&v.x, 3}, "xyz"); }
inline void Transfer(Archive& archive, Color& c) { archive.Numbers({&c.r, 4}, "rgba"); }
inline void Transfer(Archive& archive, Quaternion& q) { archive.Numbers({&q.x, 4}, "xyzw"); }
inline void Transfer(Archive& archive, Rect& r) { archive.Numbers({&r.x, 4}, "xywh"); }

template <class T>
void Transfer(Archive& archive, std::vector<T>& list) {
    static_assert(!std::is_same_v<T, bool>, "store bools as a list of numbers");
    size_t size = list.size();
    if (!archive.BeginList(size)) return;
    if (size != list.size()) {
        std::vector<T> sized(size);
        for (size_t i = 0; i < std::min(size, list.size()); i++) sized[i] = std::move(list[i]);
        list.swap(sized);
    }
    for (size_t i = 0; i < size; i++) {
        archive.Item(i);
        Transfer(archive, list[i]);
    }
    archive.EndList();
}
template <class T, size_t N>
void Transfer(Archive& archive, std::array<T, N>& list) {
    size_t size = N;
    if (!archive.BeginList(size)) return;
    for (size_t i = 0; i < std::min(size, N); i++) {
        archive.Item(i);
        Transfer(archive, list[i]);
    }
    archive.EndList();
}

template <class T>
struct AssetKindOf {
    using Type = T;
};
template <class T>
    requires requires { typename T::AssetKind; }
struct AssetKindOf<T> {
    using Type = typename T::AssetKind;
};
template <class T>
inline constexpr LinkType LinkTypeOf{&typeid(T), &typeid(typename AssetKindOf<T>::Type), [](Object* object) -> void* {
                                         T* typed = dynamic_cast<T*>(object);
                                         return const_cast<std::remove_const_t<T>*>(typed);
                                     }};
template <class T>
void Transfer(Archive& archive, Ref<T>& link) {
    archive.Link(link, LinkTypeOf<T>);
}
template <class T>
void Transfer(Archive& archive, Refs<T>& links) {
    std::vector<RefBase>& list = links.Untyped();
    size_t size = list.size();
    if (!archive.BeginList(size)) return;
    if (size != list.size()) std::vector<RefBase>(size).swap(list);
    for (size_t i = 0; i < size; i++) {
        archive.Item(i);
        archive.Link(list[i], LinkTypeOf<T>);
    }
    archive.EndList();
}
template <class T>
    requires(std::is_base_of_v<Data, T>)
void Transfer(Archive& archive, std::shared_ptr<T>& data) {
    std::shared_ptr<Data> any = data;
    archive.Shared(any);
    data = std::dynamic_pointer_cast<T>(any);
}

} // namespace engine
