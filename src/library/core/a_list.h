#pragma once

#include "library/core/lists.h"
#include "library/values/equality.h"

namespace library {

// Helpers for vectors that grow in few steps (capacity 4, then doubling), with constant-time removal where order
// doesn't matter. A bad argument throws an ArgumentError and changes nothing.
namespace AList {

namespace checks {

void Capacity(int64_t capacity, size_t count);
void InsertIndex(int64_t index, size_t count);
void RemoveIndex(int64_t index, size_t count);
void RemoveIndexReplacing(int64_t index, size_t count);
void CutOut(int64_t index, int64_t length, size_t count);

} // namespace checks

template <class A>
void SetCapacity(std::vector<A>& list, int64_t capacity) {
    checks::Capacity(capacity, list.size());
    if (static_cast<size_t>(capacity) == list.capacity()) return;
    std::vector<A> resized;
    resized.reserve(static_cast<size_t>(capacity));
    std::ranges::move(list, std::back_inserter(resized));
    list.swap(resized);
}
// Never shrinks.
template <class A>
void EnsureCapacity(std::vector<A>& list, size_t minimumCapacity) {
    if (list.capacity() >= minimumCapacity) return;
    size_t doubled = list.capacity() == 0 ? 4 : list.capacity() * 2;
    SetCapacity(list, static_cast<int64_t>(std::max(doubled, minimumCapacity)));
}

template <class A>
void Add(std::vector<A>& list, std::type_identity_t<A> a) {
    EnsureCapacity(list, list.size() + 1);
    list.push_back(std::move(a));
}
template <class A>
void AddAll(std::vector<A>& list, std::vector<A> toAdd) {
    EnsureCapacity(list, list.size() + toAdd.size());
    std::ranges::move(toAdd, std::back_inserter(list));
}
template <class A>
void Insert(std::vector<A>& list, std::type_identity_t<A> a, int64_t index) {
    checks::InsertIndex(index, list.size());
    EnsureCapacity(list, list.size() + 1);
    list.insert(list.begin() + index, std::move(a));
}
// Keeps the capacity.
template <class A>
void Clear(std::vector<A>& list) {
    list.clear();
}

// Calls the comparer with the stored element first. Sets `index` to the element's index, or to the size if not found.
template <class A, class Cmp = bool (*)(const A&, const A&)>
bool IndexOf(const std::vector<A>& list, const std::type_identity_t<A>& a, size_t& index, Cmp cmp = Same<A>) {
    index = 0;
    while (index < list.size() && !cmp(list[index], a)) index++;
    return index < list.size();
}
template <class A, class Cmp = bool (*)(const A&, const A&)>
bool Contains(const std::vector<A>& list, const std::type_identity_t<A>& a, Cmp cmp = Same<A>) {
    size_t index;
    return IndexOf(list, a, index, cmp);
}

template <class A>
A RemoveAt(std::vector<A>& list, int64_t index) {
    checks::RemoveIndex(index, list.size());
    A removed = std::move(list[static_cast<size_t>(index)]);
    list.erase(list.begin() + index);
    return removed;
}
// Moves the last element into the gap.
template <class A>
A RemoveAtReplacingWithLast(std::vector<A>& list, int64_t index) {
    checks::RemoveIndexReplacing(index, list.size());
    return ListExtensions::RemoveAtReplacingWithLast(list, index);
}
// These two remove the first equal element, and return true if there was one.
template <class A, class Cmp = bool (*)(const A&, const A&)>
bool Remove(std::vector<A>& list, const std::type_identity_t<A>& a, Cmp cmp = Same<A>) {
    size_t index;
    return IndexOf(list, a, index, cmp) && (RemoveAt(list, static_cast<int64_t>(index)), true);
}
template <class A, class Cmp = bool (*)(const A&, const A&)>
bool RemoveReplacingWithLast(std::vector<A>& list, const std::type_identity_t<A>& a, Cmp cmp = Same<A>) {
    size_t index;
    return IndexOf(list, a, index, cmp) && (RemoveAtReplacingWithLast(list, static_cast<int64_t>(index)), true);
}
template <class A, class F>
void RemoveWhere(std::vector<A>& list, F&& predicate, bool replaceRemovedElementWithLast = false) {
    for (size_t i = 0; i < list.size();) {
        if (!std::invoke(predicate, list[i]))
            i++;
        else if (replaceRemovedElementWithLast)
            RemoveAtReplacingWithLast(list, static_cast<int64_t>(i));
        else
            RemoveAt(list, static_cast<int64_t>(i));
    }
}
// Removes a range from the list and returns it.
template <class A>
std::vector<A> CutOut(std::vector<A>& list, int64_t index, int64_t length) {
    checks::CutOut(index, length, list.size());
    auto from = list.begin() + index, to = from + length;
    std::vector<A> cut;
    std::move(from, to, std::back_inserter(cut));
    list.erase(from, to);
    return cut;
}

} // namespace AList
} // namespace library
