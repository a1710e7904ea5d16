#pragma once

#include "library/futures/future.h"
#include "library/reactive/rx_ref.h"
#include "library/values/seq.h"

namespace library::ASync {

// One walk over a sequence, each item when the future of the one before has completed.
template <class Items, class B, class F>
class AsyncWalk : public std::enable_shared_from_this<AsyncWalk<Items, B, F>> {
public:
    AsyncWalk(Items items, F asyncAction, IRxRef<Option<B>> latest)
        : m_Items(items)
        , m_Walk(m_Items)
        , m_AsyncAction(std::move(asyncAction))
        , m_Latest(std::move(latest)) {}

    // Those that are complete at once are done in this loop: they may be many.
    void Run() {
        while (auto item = m_Walk.Next()) {
            Future<B> future = m_AsyncAction(*item);
            if (!future.isCompleted()) return GoOnAfter(future);
            m_Latest.value(future.value());
        }
    }

private:
    void GoOnAfter(const Future<B>& future) {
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

// Does the action for one item after another, each when the future of the one before has completed. The result holds
// what came out last.
template <class Items, class F>
auto InAsyncSeq(Items items, F asyncAction) {
    using B = typename std::invoke_result_t<F&, const ItemOf<Items>&>::Value;
    RxRef<Option<B>> latest{Option<B>()};
    std::make_shared<AsyncWalk<Items, B, F>>(std::move(items), std::move(asyncAction), latest)->Run();
    return AsVal(latest);
}

} // namespace library::ASync
