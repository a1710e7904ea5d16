#pragma once

#include "engine/records/fields.h"
#include "library/core/dictionaries.h"
#include "library/values/transient.h"

#include <optional>

namespace library {

template <class K, class V>
struct DictionaryPair {
    K _key{};
    V _value{};

    const K& key() const { return _key; }
    const V& value() const { return _value; }
    RECORD(NoBase, _key, _value)
};

// A dictionary for fields of components and data. It is stored as a list of pairs, in which keys may be duplicate or
// null. A lookup table is built on first use: it skips null keys and logs duplicates, keeping the first. Values stored
// by reference are held as `std::shared_ptr`.
template <class K, class V>
class SerializableDictionary {
public:
    using Pair = DictionaryPair<K, V>;

    SerializableDictionary() = default;
    SerializableDictionary(const OrderedMap<K, V>& dictionary) {
        for (auto& entry : dictionary) _pairs.push_back({entry.key, entry.value});
    }

    // Returns the number of stored pairs.
    int count() const { return static_cast<int>(_pairs.size()); }
    const std::vector<Pair>& pairsInSerializedOrder() const { return _pairs; }
    auto keysInSerializedOrder() const { return InOrder(&Pair::_key); }
    auto valuesInSerializedOrder() const { return InOrder(&Pair::_value); }
    // Throws when no stored pair has the key.
    const V& operator[](const K& key) const {
        auto found = std::ranges::find(_pairs, key, &Pair::_key);
        if (found == _pairs.end()) throw KeyNotFoundError(TextOrName(key));
        return found->_value;
    }

    // Returns the lookup table. Changes made directly to it are not stored.
    OrderedMap<K, V>& dictionaryRW() { return Table(); }
    const OrderedMap<K, V>& dictionary() const { return Table(); }
    bool ContainsKey(const K& key) const { return dictionary().Contains(key); }
    bool TryGetValue(const K& key, V& value) const {
        const V* found = dictionary().Find(key);
        value = found ? *found : V{};
        return found != nullptr;
    }
    auto begin() const { return dictionary().begin(); }
    auto end() const { return dictionary().end(); }

    // These change the stored pairs, and also the lookup table if it has been built.
    void Add(const K& key, V value) {
        auto found = std::ranges::find(_pairs, key, &Pair::_key);
        if (m_Cache.value && !IsAbsent(key)) m_Cache.value->Set(key, value);
        if (found != _pairs.end())
            found->_value = std::move(value);
        else
            _pairs.push_back({key, std::move(value)});
    }
    // Removes the first pair with that key. Returns true if there was one.
    bool Remove(K key) { // a copy: it may be one of the stored keys
        auto found = std::ranges::find(_pairs, key, &Pair::_key);
        if (found == _pairs.end()) return false;
        _pairs.erase(found);
        auto next = std::ranges::find(_pairs, key, &Pair::_key);
        if (m_Cache.value && next != _pairs.end())
            m_Cache.value->Set(key, next->_value);
        else if (m_Cache.value)
            m_Cache.value->Remove(key);
        return true;
    }
    void Clear() {
        _pairs.clear();
        if (m_Cache.value) m_Cache.value->Clear();
    }

    RECORD(NoBase, _pairs)

private:
    OrderedMap<K, V>& Table() const {
        if (!m_Cache.value) m_Cache.value.emplace(ToDictionarySafe(WithKey(), &Pair::_key, &Pair::_value));
        return *m_Cache.value;
    }
    template <class Member>
    auto InOrder(Member member) const {
        return Seq([this, member] {
            auto next = [this, member, i = 0]() mutable { return Get(_pairs, i++).Map(member); };
            return next;
        });
    }
    std::vector<Pair> WithKey() const {
        std::vector<Pair> kept;
        for (const Pair& pair : _pairs)
            if (!IsAbsent(pair._key)) kept.push_back(pair);
        return kept;
    }

    std::vector<Pair> _pairs;
    mutable Transient<std::optional<OrderedMap<K, V>>> m_Cache;
};
template <class K, class V>
using SerializableDictionaryKeyReference = SerializableDictionary<std::shared_ptr<K>, V>;
template <class K, class V>
using SerializableDictionaryValueReference = SerializableDictionary<K, std::shared_ptr<V>>;
template <class K, class V>
using SerializableDictionaryKeyAndValueReference = SerializableDictionary<std::shared_ptr<K>, std::shared_ptr<V>>;

template <class A = void>
class SerializableHashSet;

// The base class for code that doesn't know the element type.
template <>
class SerializableHashSet<void> {
public:
    virtual ~SerializableHashSet() = default;
    virtual void ResetCache() = 0;
};

// A set stored as a list, which may hold duplicates and nulls; iteration and `hashSet` yield each non-null item once.
// Call `ResetCache` after reloading the list.
template <class A>
class SerializableHashSet : public SerializableHashSet<> {
public:
    const OrderedSet<A>& hashSet() const {
        if (m_Cache.value) return *m_Cache.value;
        m_Cache.value.emplace();
        for (const A& item : _list)
            if (!IsAbsent(item)) m_Cache.value->Add(item);
        return *m_Cache.value;
    }
    const std::vector<A>& valuesInSerializedOrder() const { return _list; }
    void ResetCache() override { m_Cache.value.reset(); }
    auto begin() const { return hashSet().begin(); }
    auto end() const { return hashSet().end(); }
    int Count() const { return static_cast<int>(_list.size()); }
    const A& operator[](int index) const {
        CheckIndex(index, _list.size());
        return _list[static_cast<size_t>(index)];
    }
    RECORD(NoBase, _list)

private:
    std::vector<A> _list;
    mutable Transient<std::optional<OrderedSet<A>>> m_Cache;
};

} // namespace library
