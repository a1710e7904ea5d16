#pragma once

#include "engine/basics/time.h"
#include "engine/tasks/async_reactive_property.h"
#include "engine/tasks/task.h"
#include "library/futures/future.h"
#include "library/reactive/rx_val.h"
#include "library/reactive/subject2.h"

namespace library {

// Conversions between futures, tasks, awaitables, streams and reactive values.
inline namespace FutureExts {

// The task ends inside the call that completes the future.
template <class A>
Task<A> ToTask(const Future<A>& future) {
    TaskSource<A> source;
    Subscribe(future, [source](const A& a) { source.Succeed(a); });
    return source.GetTask();
}

} // namespace FutureExts

inline namespace Extensions {

// Both tasks end just after a frame's clocks have advanced, or immediately if the value is known.
template <class A>
Task<A> ToAsyncTask(Future<A> ftr) {
    while (!ftr.isCompleted()) co_await AfterTimeUpdate();
    co_return *ftr.value();
}
// Gives up with an empty option after `timeout` seconds of game time; 0 means no limit.
template <class A>
Task<Option<A>> ToAsyncTask(Future<A> ftr, float timeout) {
    double start = Time::Now();
    while (!ftr.isCompleted()) {
        co_await AfterTimeUpdate();
        if (timeout > 0 && Time::Now() - start > timeout) break;
    }
    co_return ftr.value();
}

template <class A>
Task<> CompleteWith(Task<A> task, Promise<A> promise) {
    promise.Complete(co_await task);
}
Task<> CompleteWith(Task<> task, Promise<Unit> promise);

// If the task throws, the error is logged and the future stays pending.
template <class A>
auto ToFuture(Task<A> task) {
    FutureImpl<std::conditional_t<std::is_void_v<A>, Unit, A>> future;
    CompleteWith(std::move(task), future).Forget();
    return AsFuture(future);
}
// Completes with the next event, or with the current value of a reactive value.
template <class A>
Future<A> ToFuture(const IRxObservable2<A>& obs) {
    FutureImpl<A> future;
    auto complete = [promise = Promise<A>(future)](const A& a) { promise.Complete(a); };
    subscribeForOneEvent(obs, NoOpDisposableTracker::instance, complete);
    return future;
}

template <class A>
IRxVal<A> ToRxVal(const AsyncReactiveProperty<A>& a) {
    auto recompute = [a] { return Option<A>::Some(a.Value()); };
    auto follow = [a](IObserver<A> push) -> ISubscription { return Subscription(a.WithoutCurrent().Subscribe(push)); };
    return RxVal<A>(a.Value(), recompute, follow);
}
// Emits the values sent from now on, until the tracker is disposed.
template <class A>
IRxObservable2<A> ToRxObservable(const AsyncTrigger<A>& a, ITracker& tracker) {
    Subject2<A> subject;
    Track(tracker, a.Subscribe([subject](const A& value) { subject.Push(value); }));
    return subject;
}

} // namespace Extensions

} // namespace library
