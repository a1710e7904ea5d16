#pragma once

#include "library/reactive/caller_data.h"
#include "library/reactive/subscription.h"

#include <functional>
#include <vector>

namespace library {

// The type-independent state that all copies of a future share: whether it is complete, and its listeners.
class HeapFuture : public std::enable_shared_from_this<HeapFuture> {
public:
    using Listener = std::function<void(const void* value)>;

    virtual ~HeapFuture() = default;
    HeapFuture(const HeapFuture&) = delete;
    HeapFuture& operator=(const HeapFuture&) = delete;

    bool isCompleted() const { return m_IsCompleted; }
    // Calls the listener immediately if the future is complete. The returned handle unsubscribes; it keeps nothing
    // alive.
    ISubscription OnComplete(Listener action, CallerData caller);
    // Call when the future can no longer complete. Releases the listeners and their captures, and accepts no new ones.
    void Abandon();

protected:
    HeapFuture() = default;
    // Call after storing the value. Calls the listeners in order; an exception skips the rest and propagates.
    void NotifyCompleted();

private:
    struct FutureSub {
        uint64_t number;
        Listener action;
        CallerData caller; // for debugging a future that doesn't complete
    };

    virtual const void* Obj() const = 0;
    void Remove(uint64_t number);

    std::vector<FutureSub> m_Listeners;
    bool m_IsCompleted = false;
    bool m_IsAbandoned = false;
};

} // namespace library
