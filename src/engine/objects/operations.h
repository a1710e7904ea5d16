#pragma once

#include "engine/objects/ref.h"

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

class Component;
class SceneObject;

// The argument of an operation that is called by name.
struct Argument {
    std::variant<std::monostate, bool, double, std::string, Ref<Object>> value;

    Argument() = default;
    template <class T>
        requires(!std::is_same_v<std::remove_cvref_t<T>, Argument>)
    Argument(T given) {
        if constexpr (std::is_same_v<T, bool>)
            value = given;
        else if constexpr (std::is_arithmetic_v<T>)
            value = static_cast<double>(given);
        else if constexpr (std::is_pointer_v<T> && std::is_convertible_v<T, Object*>)
            value = Ref<Object>(given);
        else
            value = std::string(given);
    }

    // Converts the value to T. Returns 0, "" or null if there is no conversion.
    template <class T>
    T As() const {
        if constexpr (std::is_same_v<T, bool>)
            return Number() != 0;
        else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>)
            return static_cast<T>(Number());
        else if constexpr (std::is_same_v<T, std::string>)
            return Text();
        else
            return T(dynamic_cast<std::remove_pointer_t<decltype(std::declval<T>().Get())>*>(Target()));
    }

private:
    double Number() const;
    std::string Text() const;
    Object* Target() const;
};

// The methods of one component class that clips, messages and JSON can call by name.
struct OperationTable {
    struct Entry {
        std::string name;
        std::function<void(Component&, const Argument&)> call;
    };
    std::vector<Entry> entries;

    const Entry* Find(std::string_view name) const;
};

// Builds an OperationTable. Passed to a class's `Operations` once.
class OperationList {
public:
    template <class C>
    void Add(std::string_view name, void (C::*operation)()) {
        Put(name, [operation](Component& c, const Argument&) { (static_cast<C&>(c).*operation)(); });
    }
    template <class C, class A>
    void Add(std::string_view name, void (C::*operation)(A)) {
        Put(name, [operation](Component& c, const Argument& argument) {
            (static_cast<C&>(c).*operation)(argument.As<std::remove_cvref_t<A>>());
        });
    }
    OperationTable Take() { return std::move(m_Table); }

private:
    void Put(std::string_view name, std::function<void(Component&, const Argument&)> call);
    OperationTable m_Table;
};

// In the .cpp of a class that declares `void Operations(OperationList&) override;`:
//     OPERATIONS(Door, Component, Open, Close)
#define OPERATIONS(Class, Base, ...)                                                                                   \
    void Class::Operations(::engine::OperationList& list) {                                                            \
        Base::Operations(list);                                                                                        \
        __VA_OPT__(ENGINE_EXPAND(ENGINE_OPERATION(Class, __VA_ARGS__)))                                                \
    }
#define ENGINE_OPERATION(Class, first, ...)                                                                            \
    list.Add(#first, &Class::first);                                                                                   \
    __VA_OPT__(ENGINE_OPERATION_AGAIN ENGINE_PARENS(Class, __VA_ARGS__))
#define ENGINE_OPERATION_AGAIN() ENGINE_OPERATION
#define ENGINE_PARENS ()
#define ENGINE_EXPAND(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) __VA_ARGS__

// Calls the operation. Returns false if the component has none of that name. Catches and logs exceptions.
bool CallOperation(Component& component, std::string_view name, const Argument& argument);

// A call to an operation, configured in JSON.
struct WiredCall {
    Ref<Object> m_Target; // a component, or a SceneObject to call all its components
    std::string m_Operation;
    std::string m_Text;
    double m_Number = 0;
    Ref<Object> m_Object;

    void Fields(class FieldList& list);
    void Call() const;
};

// A list of calls configured in a scene or template, made in order. If one throws, it is logged and the rest still run.
struct WiredCalls {
    std::vector<WiredCall> m_Calls;

    void Fields(class FieldList& list);
    void operator()() const;
};

} // namespace engine
