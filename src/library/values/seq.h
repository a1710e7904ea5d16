#pragma once

#include "library/values/option.h"

#include <iterator>

namespace library {

// A sequence whose items are made while it is walked; each walk starts afresh, and may end early. `open` begins a walk:
// it returns a function that gives the next item, or none at the end.
//
//     return Seq([from] { return [i = from]() mutable { return Some::a(i++); }; });
template <class Open> class Seq {
    using Next = std::invoke_result_t<const Open&>;
    using Item = std::invoke_result_t<Next&>;

public:
    explicit Seq(Open open)
        : m_Open(std::move(open)) {}

    class Iterator {
    public:
        explicit Iterator(Next next)
            : m_Next(std::move(next))
            , m_Item(m_Next()) {}
        const auto& operator*() const { return m_Item.unsafeGet(); }
        Iterator& operator++() {
            m_Item = m_Next();
            return *this;
        }
        bool operator==(std::default_sentinel_t) const { return m_Item.isNone(); }

    private:
        Next m_Next;
        Item m_Item;
    };
    Iterator begin() const { return Iterator(m_Open()); }
    std::default_sentinel_t end() const { return {}; }

private:
    Open m_Open;
};

} // namespace library
