#include "library/futures/heap_future.h"

#include "library/core/a_list.h"
#include "library/futures/promise.h"

namespace library {

ISubscription HeapFuture::OnComplete(Listener action, CallerData caller) {
    if (m_IsCompleted) {
        auto kept = shared_from_this(); // the listener may release the last copy
        action(Obj());
        return Subscription::Empty;
    }
    if (m_IsAbandoned) return Subscription::Empty;
    static uint64_t last = 0;
    uint64_t number = ++last;
    AList::Add(m_Listeners, FutureSub{number, std::move(action), caller});
    return Subscription([weak = weak_from_this(), number] {
        if (auto future = weak.lock()) future->Remove(number);
    });
}

void HeapFuture::Remove(uint64_t number) {
    Option<int> place = IndexOf(m_Listeners, [number](const FutureSub& sub) { return sub.number == number; });
    if (place) AList::RemoveAtReplacingWithLast(m_Listeners, *place);
}

void HeapFuture::NotifyCompleted() {
    m_IsCompleted = true;
    auto kept = shared_from_this(); // a listener may release the last copy
    auto listeners = std::exchange(m_Listeners, {});
    for (FutureSub& listener : listeners) listener.action(Obj());
}

void HeapFuture::Abandon() {
    m_IsAbandoned = true;
    auto listeners = std::exchange(m_Listeners, {}); // their captures may refer back to this
}

void ThrowCompletedBefore(const std::string& now, const std::string& before) {
    throw Exception("Trying to complete future with \"" + now + "\" but it is already completed with \"" + before +
                    "\"");
}

} // namespace library
