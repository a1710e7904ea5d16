#pragma once

#include "library/reactive/caller_data.h"
#include "library/reactive/subscription.h"

#include <functional>
#include <vector>

namespace library {

// What all copies of one future share, whatever its type: whether it is complete, and who waits for that.
class HeapFuture : public std::enable_shared_from_this<HeapFuture> {
public:
    using Listener = std::function<void(const void* value)>;

    virtual ~HeapFuture() = default;
    HeapFuture(const HeapFuture&) = delete;
    HeapFuture& operator=(const HeapFuture&) = delete;

    bool isCompleted() const { return m_IsCompleted; }
    // At once when it is complete already. The returned handle takes the listener back; it keeps nothing alive.
    ISubscription OnComplete(Listener action, CallerData caller);
    // Nobody can complete it any more: lets go of the listeners and of what they hold, and takes no more.
    void Abandon();

protected:
    HeapFuture() = default;
    // Once the value is in place. Listeners run in their order; an error ends that and goes to the caller.
    void TellCompleted();

private:
    struct FutureSub {
        uint64_t number;
        Listener action;
        CallerData caller; // for who looks into a future that doesn't complete
    };

    virtual const void* Obj() const = 0;
    void Remove(uint64_t number);

    std::vector<FutureSub> m_Listeners;
    bool m_IsCompleted = false;
    bool m_IsAbandoned = false;
};

} // namespace library
