#pragma once

#include "engine/basics/console.h"
#include "engine/basics/event.h"
#include "engine/loop/task.h"

namespace engine {

// Values that are sent now and then, to those who subscribed or await the next. Copies are the same trigger; when the
// last one goes, so do its subscriptions.
template <class T>
class AsyncTrigger {
public:
    // Calls the action with every value from now on, until what it returns is called. An error in the action is logged,
    // and the others still hear.
    Action<> Subscribe(Action<T> action) const {
        auto listener = Add(std::move(action), false);
        return [listeners = std::weak_ptr(m_Listeners), listener] {
            listener->ended = true;
            if (auto all = listeners.lock()) std::erase(*all, listener);
        };
    }
    // Done with the next value.
    Task<T> Next() const {
        TaskSource<T> next;
        Add([next](const T& value) { next.Succeed(value); }, true);
        return next.GetTask();
    }
    auto operator co_await() const { return Next().operator co_await(); }

    void Send(const T& value) const {
        auto listeners = m_Listeners; // a listener may end the trigger
        for (const auto& listener : std::vector(*listeners)) {
            if (listener->ended) continue; // by one before it
            if (listener->once) {
                listener->ended = true;
                std::erase(*listeners, listener);
            }
            try {
                listener->action(value);
            } catch (...) {
                Console::Write(std::current_exception());
            }
        }
    }

private:
    struct Listener {
        Action<T> action;
        bool once;
        bool ended = false;
    };
    using Listeners = std::vector<std::shared_ptr<Listener>>;

    std::shared_ptr<Listener> Add(Action<T> action, bool once) const {
        m_Listeners->push_back(std::make_shared<Listener>(Listener{std::move(action), once}));
        return m_Listeners->back();
    }
    std::shared_ptr<Listeners> m_Listeners = std::make_shared<Listeners>();
};

// A value whose changes can be subscribed to and awaited. Copies are the same property.
//
//     Weather next = co_await weather;
template <class T>
class AsyncReactiveProperty {
public:
    explicit AsyncReactiveProperty(T value = {})
        : m_Value(std::make_shared<T>(std::move(value))) {}

    const T& Value() const { return *m_Value; }
    // Tells everyone, also when the value is the same as before.
    void SetValue(T value) {
        *m_Value = value;
        m_Later.Send(value);
    }
    // The current value at once, then each later one, until what it returns is called.
    Action<> Subscribe(Action<T> action) const {
        Action<> end = m_Later.Subscribe(action);
        action(Value());
        return end;
    }
    // Its later values only.
    const AsyncTrigger<T>& WithoutCurrent() const { return m_Later; }
    auto operator co_await() const { return m_Later.operator co_await(); }

private:
    std::shared_ptr<T> m_Value;
    AsyncTrigger<T> m_Later;
};

} // namespace engine
