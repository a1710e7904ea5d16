#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <unordered_map>
#include <utility>
#include <vector>

namespace engine {

// A map with a deterministic order. Entries occupy numbered slots: a new entry takes the most recently freed slot, or
// else is appended, and clearing restarts at the first. Iteration is in slot order. A reference to a value is valid
// until the next `Add` or `operator[]`.
template <class K, class V, class Hash = std::hash<K>>
class OrderedMap {
public:
    struct Entry {
        K key;
        V value;
    };

    // Returns false and changes nothing if the key exists.
    bool Add(K key, V value) {
        auto [found, isNew] = m_Index.try_emplace(key, 0u);
        if (!isNew) return false;
        found->second = Place(Entry{std::move(key), std::move(value)});
        return true;
    }
    void Set(K key, V value) {
        if (V* old = Find(key))
            *old = std::move(value);
        else
            Add(std::move(key), std::move(value));
    }
    // Inserts a default value if the key is new.
    V& operator[](const K& key) {
        if (V* old = Find(key)) return *old;
        Add(key, V{});
        return *Find(key);
    }
    V* Find(const K& key) {
        auto found = m_Index.find(key);
        return found == m_Index.end() ? nullptr : &m_Places[found->second]->value;
    }
    const V* Find(const K& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(const K& key) const { return m_Index.contains(key); }
    bool Remove(const K& key) {
        auto found = m_Index.find(key);
        if (found == m_Index.end()) return false;
        uint32_t place = found->second;
        m_Index.erase(found);
        m_Free.push_back(place);
        std::exchange(m_Places[place], std::nullopt); // free the slot first: the destructor may use the map
        return true;
    }
    void Clear() {
        m_Index.clear();
        m_Free.clear();
        std::exchange(m_Places, {}); // last: the values' destructors may use the map
    }
    size_t Size() const { return m_Index.size(); }
    bool Empty() const { return m_Index.empty(); }

    // Entries may be removed during iteration; entries added meanwhile may or may not be visited.
    template <class Map, class E>
    class Iterator {
    public:
        Iterator(Map* map, size_t at)
            : m_Map(map)
            , m_At(at) {
            Skip();
        }
        E& operator*() const { return *m_Map->m_Places[m_At]; }
        E* operator->() const { return &**this; }
        Iterator& operator++() {
            m_At++;
            Skip();
            return *this;
        }
        bool operator==(const Iterator& other) const {
            return m_At == other.m_At || (m_At >= m_Map->m_Places.size() && other.m_At >= m_Map->m_Places.size());
        }

    private:
        void Skip() {
            while (m_At < m_Map->m_Places.size() && !m_Map->m_Places[m_At]) m_At++;
        }
        Map* m_Map;
        size_t m_At;
    };
    auto begin() { return Iterator<OrderedMap, Entry>(this, 0); }
    auto end() { return Iterator<OrderedMap, Entry>(this, SIZE_MAX); }
    auto begin() const { return Iterator<const OrderedMap, const Entry>(this, 0); }
    auto end() const { return Iterator<const OrderedMap, const Entry>(this, SIZE_MAX); }

private:
    uint32_t Place(Entry entry) {
        if (m_Free.empty()) {
            m_Places.push_back(std::move(entry));
            return static_cast<uint32_t>(m_Places.size() - 1);
        }
        uint32_t place = m_Free.back();
        m_Free.pop_back();
        m_Places[place].emplace(std::move(entry));
        return place;
    }
    std::vector<std::optional<Entry>> m_Places;
    std::vector<uint32_t> m_Free;
    std::unordered_map<K, uint32_t, Hash> m_Index;
};

// A set with the order of `OrderedMap`.
template <class K, class Hash = std::hash<K>>
class OrderedSet {
    struct Nothing {};
    using Map = OrderedMap<K, Nothing, Hash>;

public:
    bool Add(K key) { return m_Map.Add(std::move(key), {}); }
    bool Remove(const K& key) { return m_Map.Remove(key); }
    bool Contains(const K& key) const { return m_Map.Contains(key); }
    void Clear() { m_Map.Clear(); }
    size_t Size() const { return m_Map.Size(); }
    bool Empty() const { return m_Map.Empty(); }

    class Iterator {
    public:
        explicit Iterator(decltype(std::declval<const Map&>().begin()) at)
            : m_At(at) {}
        const K& operator*() const { return m_At->key; }
        Iterator& operator++() {
            ++m_At;
            return *this;
        }
        bool operator==(const Iterator&) const = default;

    private:
        decltype(std::declval<const Map&>().begin()) m_At;
    };
    Iterator begin() const { return Iterator(m_Map.begin()); }
    Iterator end() const { return Iterator(m_Map.end()); }

private:
    Map m_Map;
};

} // namespace engine
