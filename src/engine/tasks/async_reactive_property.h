#pragma once

#include "engine/basics/console.h"
#include "engine/basics/event.h"
#include "engine/tasks/task.h"

namespace engine {

// A stream of values that can be subscribed to or awaited. Copies share one trigger; destroying the last copy ends its
// subscriptions. If a subscriber sends another value, those after it receive only that one.
template <class T>
class AsyncTrigger {
public:
    // Calls the action with every new value. Returns a callback that unsubscribes. If the action throws, the exception
    // is logged and the other subscribers are still called.
    Action<> Subscribe(Action<T> action) const {
        auto listener = Add(std::move(action), false);
        return [listeners = std::weak_ptr(m_Listeners), listener] {
            listener->ended = true;
            if (auto others = listeners.lock()) std::erase(others->all, listener);
        };
    }
    // Returns a task that completes with the next value.
    Task<T> Next() const {
        TaskSource<T> next;
        Add([next](const T& value) { next.Succeed(value); }, true);
        return next.GetTask();
    }
    auto operator co_await() const { return Next().operator co_await(); }

    void Send(const T& value) const {
        auto listeners = m_Listeners; // a subscriber may destroy the trigger
        uint64_t number = ++listeners->sent;
        for (const auto& listener : std::vector(listeners->all)) {
            if (listeners->sent != number) return; // an earlier subscriber has sent another value
            if (listener->ended) continue;         // or unsubscribed this one
            if (listener->once) {
                listener->ended = true;
                std::erase(listeners->all, listener);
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
    struct Listeners {
        std::vector<std::shared_ptr<Listener>> all;
        uint64_t sent = 0; // values
    };

    std::shared_ptr<Listener> Add(Action<T> action, bool once) const {
        return m_Listeners->all.emplace_back(std::make_shared<Listener>(Listener{std::move(action), once}));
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
    // Sets the value and notifies all subscribers, even if it is unchanged.
    void SetValue(T value) {
        *m_Value = value;
        m_Later.Send(value);
    }
    // Calls the action with the current value, then with each new one. Returns a callback that unsubscribes. If the
    // first call throws, there is no subscription.
    Action<> Subscribe(Action<T> action) const {
        Action<> end = m_Later.Subscribe(action);
        try {
            action(Value());
        } catch (...) {
            end();
            throw;
        }
        return end;
    }
    // Returns the trigger for future values only.
    const AsyncTrigger<T>& WithoutCurrent() const { return m_Later; }
    auto operator co_await() const { return m_Later.operator co_await(); }

private:
    std::shared_ptr<T> m_Value;
    AsyncTrigger<T> m_Later;
};

} // namespace engine
