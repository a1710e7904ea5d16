#pragma once

#include "library/core/lists.h"
#include "library/core/sequences.h"

#include <memory>

namespace library {

// A list that equals another if both hold equal items in the same order. Copies share their storage, as does an
// instance constructed from a shared list.
template <class A>
class SequenceEqualsList {
public:
    SequenceEqualsList()
        : m_List(std::make_shared<std::vector<A>>()) {}
    explicit SequenceEqualsList(std::shared_ptr<std::vector<A>> list)
        : m_List(std::move(list)) {}
    template <IsSequence Items>
    explicit SequenceEqualsList(const Items& items)
        : m_List(std::make_shared<std::vector<A>>(ToReadonlyArray(items))) {}

    int Count() const { return static_cast<int>(m_List->size()); }
    A& operator[](int index) const {
        CheckIndex(index, m_List->size());
        return (*m_List)[static_cast<size_t>(index)];
    }
    // Returns -1 if the item isn't found.
    int IndexOf(const A& item) const {
        auto found = FindEqual(*m_List, item);
        return found == m_List->end() ? -1 : static_cast<int>(found - m_List->begin());
    }
    bool Contains(const A& item) const { return IndexOf(item) >= 0; }
    void Add(A item) { m_List->push_back(std::move(item)); }
    void Insert(int index, A item) {
        CheckIndex(index, m_List->size() + 1);
        m_List->insert(m_List->begin() + index, std::move(item));
    }
    bool Remove(const A& item) { return TryRemove(*m_List, item); }
    void RemoveAt(int index) {
        CheckIndex(index, m_List->size());
        m_List->erase(m_List->begin() + index);
    }
    void Clear() { m_List->clear(); }
    auto begin() const { return m_List->begin(); }
    auto end() const { return m_List->end(); }

    friend bool operator==(const SequenceEqualsList& a, const SequenceEqualsList& b) {
        return std::ranges::equal(*a.m_List, *b.m_List, Same<A>);
    }
    std::string ToString() const { return MkStr(*m_List, ", ", "[", "]"); }

private:
    std::shared_ptr<std::vector<A>> m_List;
};

namespace SequenceEqualsListExts {
template <class T>
SequenceEqualsList<T> A(std::shared_ptr<std::vector<T>> list) {
    return SequenceEqualsList<T>(std::move(list));
}
template <class Items>
SequenceEqualsList<ItemOf<Items>> A(const Items& items) {
    return SequenceEqualsList<ItemOf<Items>>(items);
}
} // namespace SequenceEqualsListExts

template <class Items>
SequenceEqualsList<ItemOf<Items>> ToSequenceEqualsList(const Items& items) {
    return SequenceEqualsListExts::A(items);
}

} // namespace library
