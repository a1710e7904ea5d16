#pragma once

#include "library/values/disposable.h"
#include "library/values/kept.h"

#include <algorithm>
#include <vector>

namespace library {

// The reading end of the simplest event source, a list of actions. It has no trackers, event queue or error handling;
// `Subject2` has those. Copies share the source.
template <class A>
class IRxObservable {
public:
    explicit IRxObservable(std::function<Disposable(Action<A>)> subscribe)
        : m_Subscribe(std::move(subscribe)) {}
    // Calls the action with each later value, until the result is disposed.
    Disposable Subscribe(Action<A> action) const { return m_Subscribe(std::move(action)); }

private:
    std::function<Disposable(Action<A>)> m_Subscribe;
};

template <class A>
class Subject : public IRxObservable<A> {
    using Subscriptions = std::vector<Action<A>>;

public:
    Subject()
        : Subject(std::make_shared<Subscriptions>()) {}

    // Calls the current subscribers in order, even if they change the list. An exception skips the rest and propagates.
    void Push(A value) const {
        Subscriptions now = *m_Subscriptions;
        for (const Action<A>& action : now) action(value);
    }

private:
    explicit Subject(std::shared_ptr<Subscriptions> subscriptions)
        : IRxObservable<A>([subscriptions](Action<A> action) -> Disposable {
            subscriptions->push_back(action);
            return std::make_shared<DisposableAction>([subscriptions, action] {
                auto found = std::ranges::find(*subscriptions, action);
                if (found != subscriptions->end()) subscriptions->erase(found);
            });
        })
        , m_Subscriptions(std::move(subscriptions)) {}
    std::shared_ptr<Subscriptions> m_Subscriptions;
};

// A view that converts each value, once for each subscriber.
template <class A, class B>
class RxObservableMapped : public IRxObservable<B> {
public:
    template <class F>
    RxObservableMapped(IRxObservable<A> oldObservable, F mapper)
        : IRxObservable<B>([=](Action<B> action) {
            return oldObservable.Subscribe([=](const A& a) mutable { action(std::invoke(mapper, a)); });
        }) {}
};

template <class A, class F>
auto Map(const IRxObservable<A>& obs, F mapper) {
    using B = Kept<std::invoke_result_t<F&, const A&>>;
    return IRxObservable<B>(RxObservableMapped<A, B>(obs, std::move(mapper)));
}

} // namespace library
