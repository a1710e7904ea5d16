#pragma once

#include "engine/basics/ordered.h"
#include "library/values/kept.h"

namespace library {

// A function that remembers its results, without a limit: only `Clear` forgets them.
//
//     auto size = Memo<>::Create([](const std::string& text) { return Measure(text); });
//     size["hello"];
template <class K = void, class V = void>
class Memo;

template <>
class Memo<void, void> {
public:
    template <class F>
    static auto Create(F func) {
        return Over(std::function(std::move(func)));
    }

private:
    template <class V, class K>
    static auto Over(std::function<V(K)> func) {
        return Memo<Kept<K>, Kept<V>>([func = std::move(func)](const Kept<K>& key) { return Kept<V>(func(key)); });
    }
};

template <class K, class V>
class Memo {
public:
    explicit Memo(std::function<V(const K&)> func)
        : m_Func(std::move(func)) {}

    V operator[](const K& key) {
        if (const V* known = m_Cache.Find(key)) return *known;
        V made = m_Func(key);
        m_Cache.Set(key, made); // the function may have cached a result for this key meanwhile
        return made;
    }
    const OrderedMap<K, V>& cache() const { return m_Cache; }
    void Clear() { m_Cache.Clear(); }

private:
    OrderedMap<K, V> m_Cache;
    std::function<V(const K&)> m_Func;
};

} // namespace library
