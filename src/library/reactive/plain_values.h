#pragma once

#include "library/values/equality.h"

#include <functional>
#include <memory>
#include <utility>

namespace library {

// Concepts for readable and for writable values, plain or reactive.
template <class T, class A>
concept IVal = requires(const T& from) {
    { from.value() } -> std::convertible_to<A>;
};
template <class T, class A>
concept IRef = IVal<T, A> && requires(T& to, A value) {
    to.value(value);
};

// A value that calls its function on every read.
template <class A = void>
class Val {
public:
    explicit Val(std::function<A()> get)
        : m_Get(std::move(get)) {}
    A value() const { return m_Get(); }

private:
    std::function<A()> m_Get;
};
template <>
class Val<void> {
public:
    template <class F>
    static auto A(F get) {
        return Val<std::invoke_result_t<F&>>(std::move(get));
    }
};

// A cell that calls its callback on every change. The constructor calls it with (first, first), preceded by (default,
// first) if those differ.
template <class A>
class RefWithCallback {
public:
    using Callback = std::function<void(const A& old, const A& now)>;
    using Comparer = std::function<bool(const A& old, const A& now)>;

    RefWithCallback(A initial, Callback callback, Comparer comparer = Same<A>)
        : m_Callback(std::move(callback))
        , m_Comparer(std::move(comparer)) {
        value(initial);
        m_Callback(initial, initial);
    }
    RefWithCallback(const RefWithCallback&) = delete;
    RefWithCallback& operator=(const RefWithCallback&) = delete;

    const A& value() const { return m_Value; }
    void value(A now) {
        if (m_Comparer(m_Value, now)) return;
        A old = std::exchange(m_Value, now);
        m_Callback(old, now);
    }

private:
    A m_Value{};
    Callback m_Callback;
    Comparer m_Comparer;
};

// A separate namespace, because the engine's `Ref` is a reference to an object that may be destroyed.
namespace reactive {

// A plain cell. Copies share the value.
template <class A = void>
class Ref {
public:
    explicit Ref(A value)
        : m_Value(std::make_shared<A>(std::move(value))) {}
    const A& value() const { return *m_Value; }
    void value(A now) const { *m_Value = std::move(now); }

private:
    std::shared_ptr<A> m_Value;
};
template <>
class Ref<void> {
public:
    template <class B>
    static Ref<B> A(B value) {
        return Ref<B>(std::move(value));
    }
};

} // namespace reactive

} // namespace library
