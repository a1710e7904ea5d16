#pragma once

#include "engine/basics/ref.h"

#include <concepts>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

// A callback. Copies compare equal, and so do two actions bound to the same method of the same object; two lambdas
// never do. It doesn't keep that object alive: calling it after the object is destroyed throws.
template <class... A>
class Action {
public:
    Action() = default;
    Action(std::nullptr_t) {}
    template <class F>
        requires(!std::same_as<std::remove_cvref_t<F>, Action> && std::invocable<F&, A...>)
    Action(F&& function)
        : m_Body(std::make_shared<Function<std::decay_t<F>>>(std::forward<F>(function))) {}
    template <class T, class Base>
        requires(std::derived_from<T, Base>)
    Action(T* object, void (Base::*method)(A...))
        : m_Body(std::make_shared<Method<Base, std::is_base_of_v<Object, T>>>(object, method)) {}

    explicit operator bool() const { return m_Body != nullptr; }
    // Returns true if the object that it is bound to was destroyed.
    bool IsStale() const { return m_Body && m_Body->IsStale(); }
    void operator()(A... arguments) const {
        if (!m_Body) ThrowNullReference();
        auto kept = m_Body; // the call may release the last other owner
        kept->Call(arguments...);
    }
    friend bool operator==(const Action& a, const Action& b) {
        return a.m_Body == b.m_Body || (a.m_Body && b.m_Body && a.m_Body->Equals(*b.m_Body));
    }

private:
    struct Body {
        virtual ~Body() = default;
        virtual void Call(A... arguments) = 0;
        virtual bool Equals(const Body&) const { return false; }
        virtual bool IsStale() const { return false; }
    };
    template <class F>
    struct Function : Body {
        template <class G>
        explicit Function(G&& function)
            : m_Function(std::forward<G>(function)) {}
        void Call(A... arguments) override { std::invoke(m_Function, arguments...); }
        F m_Function;
    };
    // The subscriber's own class doesn't matter, so that a base class can remove what a derived one has added.
    template <class Base, bool IsObject>
    struct Method : Body {
        template <class T>
        Method(T* object, void (Base::*method)(A...))
            : m_Object(object)
            , m_Method(method) {}
        void Call(A... arguments) override { ((*m_Object).*m_Method)(arguments...); }
        bool Equals(const Body& other) const override {
            auto* same = dynamic_cast<const Method*>(&other);
            return same && same->m_Object == m_Object && same->m_Method == m_Method;
        }
        bool IsStale() const override {
            if constexpr (IsObject) return !m_Object;
            return false;
        }
        std::conditional_t<IsObject, Ref<Base>, Base*> m_Object;
        void (Base::*m_Method)(A...);
    };
    std::shared_ptr<Body> m_Body;
};

// A list of callbacks, called in the order they were added. Raising iterates over the list as it was when the raise
// began, but skips methods of objects that have been destroyed. An exception propagates to the caller and skips the
// remaining callbacks.
template <class... A>
class Event {
public:
    void operator+=(Action<A...> action) {
        if (action) Own().push_back(std::move(action));
    }
    // Removes the last equal action, if any.
    void operator-=(const Action<A...>& action) {
        if (!m_Actions) return;
        for (size_t i = m_Actions->size(); i-- > 0;)
            if ((*m_Actions)[i] == action) {
                Own().erase(m_Actions->begin() + static_cast<std::ptrdiff_t>(i));
                return;
            }
    }
    void operator()(A... arguments) const {
        if (auto now = m_Actions)
            for (const auto& action : *now)
                if (!action.IsStale()) action(arguments...);
    }
    explicit operator bool() const { return m_Actions && !m_Actions->empty(); }
    void Clear() { m_Actions.reset(); }
    // Returns a copy of the actions, for owners that must continue after one throws.
    std::vector<Action<A...>> Actions() const { return m_Actions ? *m_Actions : std::vector<Action<A...>>(); }

private:
    std::vector<Action<A...>>& Own() {
        if (!m_Actions)
            m_Actions = std::make_shared<std::vector<Action<A...>>>();
        else if (m_Actions.use_count() > 1) // a raise is iterating over it
            m_Actions = std::make_shared<std::vector<Action<A...>>>(*m_Actions);
        return *m_Actions;
    }
    std::shared_ptr<std::vector<Action<A...>>> m_Actions;
};

} // namespace engine
