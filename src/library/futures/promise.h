#pragma once

#include "library/futures/heap_future.h"
#include "library/values/option.h"

namespace library {

template <class A>
class Future;

[[noreturn]] void ThrowCompletedBefore(const std::string& now, const std::string& before);

// The value and the listeners of a future that completes later.
template <class A>
class FutureState final : public HeapFuture {
public:
    Option<A> value() const { return isCompleted() ? Option<A>::Some(m_Obj) : None::_; }
    bool TryComplete(const A& v) {
        if (isCompleted()) return false;
        m_Obj = v;
        NotifyCompleted();
        return true;
    }

private:
    const void* Obj() const override { return &m_Obj; }
    A m_Obj{};
};

// The writing end of a future. Copies complete the same future, once. A listener of that future must not hold the
// promise: the cycle would leak both.
template <class A>
class Promise {
public:
    class Body {
    public:
        virtual ~Body() = default;
        virtual bool TryComplete(const A& v) = 0;
        virtual void Complete(const A& v) = 0;
    };

    Promise() = default;
    explicit Promise(std::shared_ptr<Body> body)
        : m_Body(std::move(body)) {}

    // These call all listeners before they return. A second `Complete` is an error; a second `TryComplete` returns
    // false.
    void Complete(const A& v) const { Target()->Complete(v); }
    bool TryComplete(const A& v) const { return Target()->TryComplete(v); }

private:
    std::shared_ptr<Body> Target() const {
        if (!m_Body) ThrowNullReference();
        return m_Body;
    }
    std::shared_ptr<Body> m_Body;
};

// The reading end of a future that completes later. Pass it around as a `Future`.
template <class A>
class IHeapFuture {
public:
    IHeapFuture() = default;
    explicit IHeapFuture(std::shared_ptr<FutureState<A>> state)
        : m_State(std::move(state)) {}

    Option<A> value() const { return State().value(); }
    bool isCompleted() const { return State().isCompleted(); }
    // Calls the action with the value: immediately, or inside the call that completes it.
    template <class F>
    ISubscription OnComplete(F action, CallerData caller = CallerData::Here()) const {
        auto listener = [action = std::move(action)](const void* value) mutable {
            std::invoke(action, *static_cast<const A*>(value));
        };
        return State().OnComplete(std::move(listener), caller);
    }
    bool operator==(const IHeapFuture&) const = default;
    bool operator==(std::nullptr_t) const { return !m_State; }

private:
    FutureState<A>& State() const {
        if (!m_State) ThrowNullReference();
        return *m_State;
    }
    std::shared_ptr<FutureState<A>> m_State;
};

// Both ends of a future, for the producer to keep. Consumers get it as a `Future<A>`. When the last promise is
// destroyed, the listeners are released.
template <class A>
class FutureImpl : public IHeapFuture<A>, public Promise<A> {
public:
    FutureImpl()
        : FutureImpl(std::make_shared<FutureState<A>>()) {}
    std::string ToString() const { return "FutureImpl(" + ToText(this->value()) + ")"; }

private:
    class Body final : public Promise<A>::Body {
    public:
        explicit Body(std::shared_ptr<FutureState<A>> future)
            : m_Future(std::move(future)) {}
        ~Body() override { m_Future->Abandon(); }
        bool TryComplete(const A& v) override { return m_Future->TryComplete(v); }
        void Complete(const A& v) override {
            if (!TryComplete(v)) ThrowCompletedBefore(TextOrName(v), TextOrName(*m_Future->value()));
        }

    private:
        std::shared_ptr<FutureState<A>> m_Future;
    };
    explicit FutureImpl(const std::shared_ptr<FutureState<A>>& state)
        : IHeapFuture<A>(state)
        , Promise<A>(std::make_shared<Body>(state)) {}
};

} // namespace library
