#pragma once

#include "library/futures/future.h"
#include "library/reactive/rx_ref.h"
#include "library/values/seq.h"

namespace library::ASync {

// One iteration over a sequence, which starts each item when the previous item's future has completed.
template <class Items, class B, class F>
class AsyncWalk : public std::enable_shared_from_this<AsyncWalk<Items, B, F>> {
public:
    AsyncWalk(Items items, F asyncAction, IRxRef<Option<B>> latest)
        : m_Items(items)
        , m_Walk(m_Items)
        , m_AsyncAction(std::move(asyncAction))
        , m_Latest(std::move(latest)) {}

    // Handles futures that are already complete in a loop, since there may be many.
    void Run() {
        while (auto item = m_Walk.Next()) {
            Future<B> future = m_AsyncAction(*item);
            if (!future.isCompleted()) return ContinueAfter(future);
            m_Latest.value(future.value());
        }
    }

private:
    void ContinueAfter(const Future<B>& future) {
        Subscribe(future, [self = this->shared_from_this()](const B& b) {
            self->m_Latest.value(Option<B>::Some(b));
            self->Run();
        });
    }

    Source<Items> m_Items;
    Walk<Items> m_Walk;
    F m_AsyncAction;
    IRxRef<Option<B>> m_Latest;
};

// Calls the action for each item in turn, after the previous item's future has completed. The result holds the latest
// value.
template <class Items, class F>
auto InAsyncSeq(Items items, F asyncAction) {
    using B = typename std::invoke_result_t<F&, const ItemOf<Items>&>::Value;
    RxRef<Option<B>> latest{Option<B>()};
    std::make_shared<AsyncWalk<Items, B, F>>(std::move(items), std::move(asyncAction), latest)->Run();
    return AsVal(latest);
}

} // namespace library::ASync
