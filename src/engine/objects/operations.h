#pragma once

#include "engine/basics/enum_names.h"
#include "engine/basics/ref.h"

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

class Component;
class SceneObject;

// The argument or the result of an operation that is called by name.
struct Argument {
    std::variant<std::monostate, bool, double, std::string, Ref<Object>> value;

    Argument() = default;
    template <class T>
        requires(!std::is_same_v<std::remove_cvref_t<T>, Argument>)
    Argument(T given) {
        if constexpr (std::is_same_v<T, bool>)
            value = given;
        else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>)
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
        else if constexpr (std::is_enum_v<T>)
            return static_cast<T>(EnumValue(NamesOf<T>()));
        else if constexpr (std::is_integral_v<T>)
            return static_cast<T>(Whole());
        else if constexpr (std::is_arithmetic_v<T>)
            return static_cast<T>(Number());
        else if constexpr (std::is_same_v<T, std::string>)
            return Text();
        else
            return T(dynamic_cast<std::remove_pointer_t<decltype(std::declval<T>().Get())>*>(Target()));
    }

private:
    double Number() const;
    int32_t Whole() const;
    int64_t EnumValue(std::span<const EnumName> names) const; // by name or by number
    std::string Text() const;
    Object* Target() const;
};

// The methods of one component class that clips, messages and JSON can call by name.
struct OperationTable {
    using Call = std::function<Argument(Component&, const Argument&)>;
    struct Entry {
        std::string name;
        Call call;
    };
    std::vector<Entry> entries;

    const Entry* Find(std::string_view name) const;
};

// Builds an OperationTable. Passed to a class's `Operations` once.
class OperationList {
public:
    // Adds a method with at most one parameter. Only the script command `call` shows its result.
    template <class C, class R, class... A>
    void Add(std::string_view name, R (C::*operation)(A...)) {
        AddMethod<C, A...>(name, operation);
    }
    template <class C, class R, class... A>
    void Add(std::string_view name, R (C::*operation)(A...) const) {
        AddMethod<C, A...>(name, operation);
    }
    // Adds an operation that isn't a method of the component.
    void Put(std::string_view name, OperationTable::Call call);
    OperationTable Take() { return std::move(m_Table); }

private:
    template <class C, class... A, class Method>
    void AddMethod(std::string_view name, Method method) {
        static_assert(sizeof...(A) <= 1);
        Put(name, [method](Component& component, [[maybe_unused]] const Argument& argument) -> Argument {
            C& self = static_cast<C&>(component);
            if constexpr (std::is_void_v<std::invoke_result_t<Method, C&, A...>>) {
                (self.*method)(argument.As<std::remove_cvref_t<A>>()...);
                return Argument();
            } else
                return (self.*method)(argument.As<std::remove_cvref_t<A>>()...);
        });
    }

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
