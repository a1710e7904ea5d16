#pragma once

#include "engine/basics/ordered.h"
#include "library/core/pools.h"
#include "library/values/seq.h"

namespace library {

// A function that may be left out, as `nullptr`.
template <class F, class... A>
void CallIfThere(F& function, A&&... arguments) {
    if constexpr (!std::is_null_pointer_v<F>) function(std::forward<A>(arguments)...);
}

inline namespace EnumerableExts {

// Pairs the items of two sequences that have equal keys, to bring a list of live things in line with new data:
//
//     MatchWith(toys, wanted, data, &Toy::m_Id, &Entry::id, update, end, make);
//
// The whole first sequence is read, then the second. Each item is matched once. What repeats an earlier key in the
// first one counts as not matched, and is told at once; the first one's other leftovers come last, in their order.
// `data` is handed to each function first, then positions and items.
template <class As, class Bs, class Data, class KeyA, class KeyB, class OnMatched = std::nullptr_t,
          class OnANotMatched = std::nullptr_t, class OnBNotMatched = std::nullptr_t>
void MatchWithIndex(const As& firstList, const Bs& secondList, Data&& data, KeyA&& extractKeyA, KeyB&& extractKeyB,
                    OnMatched onMatched = nullptr, OnANotMatched onANotMatched = nullptr,
                    OnBNotMatched onBNotMatched = nullptr) {
    using Key = Kept<std::invoke_result_t<KeyA&, const ItemOf<As>&>>;
    struct Filed {
        int index;
        ItemOf<As> item;
    };
    Pooled<OrderedMap<Key, Filed>> waiting;
    int i = 0, j = 0;
    for (auto&& a : firstList) {
        if (!waiting->Add(Key(std::invoke(extractKeyA, a)), Filed{i, a})) CallIfThere(onANotMatched, data, i, a);
        i++;
    }
    for (auto&& b : secondList) {
        Key key(std::invoke(extractKeyB, b));
        if (const Filed* a = waiting->Find(key)) {
            CallIfThere(onMatched, data, a->index, a->item, j, b);
            waiting->Remove(key);
        } else {
            CallIfThere(onBNotMatched, data, j, b);
        }
        j++;
    }
    for (auto& left : *waiting) CallIfThere(onANotMatched, data, left.value.index, left.value.item);
}

// The same without positions.
template <class As, class Bs, class Data, class KeyA, class KeyB, class OnMatched = std::nullptr_t,
          class OnANotMatched = std::nullptr_t, class OnBNotMatched = std::nullptr_t>
void MatchWith(const As& firstList, const Bs& secondList, Data&& data, KeyA&& extractKeyA, KeyB&& extractKeyB,
               OnMatched onMatched = nullptr, OnANotMatched onANotMatched = nullptr,
               OnBNotMatched onBNotMatched = nullptr) {
    MatchWithIndex(
        firstList, secondList, data, extractKeyA, extractKeyB,
        [&](auto& data, int, const auto& a, int, const auto& b) { CallIfThere(onMatched, data, a, b); },
        [&](auto& data, int, const auto& a) { CallIfThere(onANotMatched, data, a); },
        [&](auto& data, int, const auto& b) { CallIfThere(onBNotMatched, data, b); });
}

// The functions return options; what is present goes to the end of the list, in the order of the calls.
template <class As, class Bs, class Data, class KeyA, class KeyB, class C, class OnMatched = std::nullptr_t,
          class OnANotMatched = std::nullptr_t, class OnBNotMatched = std::nullptr_t>
void MatchWithAndCollectNoAlloc(const As& firstList, const Bs& secondList, Data&& data, KeyA&& extractKeyA,
                                KeyB&& extractKeyB, std::vector<C>& listToPopulate, OnMatched onMatched = nullptr,
                                OnANotMatched onANotMatched = nullptr, OnBNotMatched onBNotMatched = nullptr) {
    auto collecting = [&listToPopulate](auto& function) {
        return [&](auto&&... arguments) {
            if constexpr (!std::is_null_pointer_v<std::decay_t<decltype(function)>>)
                if (Option<C> made = function(arguments...)) listToPopulate.push_back(*std::move(made));
        };
    };
    MatchWith(firstList, secondList, data, extractKeyA, extractKeyB, collecting(onMatched), collecting(onANotMatched),
              collecting(onBNotMatched));
}

// What `onMatched` returns tells the type that is collected.
template <class As, class Bs, class Data, class KeyA, class KeyB, class OnMatched, class OnANotMatched = std::nullptr_t,
          class OnBNotMatched = std::nullptr_t>
auto MatchWithAndCollect(const As& firstList, const Bs& secondList, Data&& data, KeyA&& extractKeyA, KeyB&& extractKeyB,
                         OnMatched onMatched, OnANotMatched onANotMatched = nullptr,
                         OnBNotMatched onBNotMatched = nullptr) {
    using Made = std::invoke_result_t<OnMatched&, Data&, const ItemOf<As>&, const ItemOf<Bs>&>;
    std::vector<std::decay_t<decltype(std::declval<Made>().unsafeGet())>> collected;
    MatchWithAndCollectNoAlloc(firstList, secondList, data, extractKeyA, extractKeyB, collected, onMatched,
                               onANotMatched, onBNotMatched);
    return collected;
}

} // namespace EnumerableExts
} // namespace library
