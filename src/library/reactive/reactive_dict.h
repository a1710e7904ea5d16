#pragma once

#include "engine/basics/ordered.h"
#include "library/reactive/subject2.h"
#include "library/reactive/to_rx_val.h"
#include "library/values/key_value.h"

namespace library {

// A map with a reactive value for every key, set or not, so that a key can be observed before it is added and after it
// is removed. Copies share the map. This is its read-only interface.
template <class K, class V>
class IReactiveDictVal {
public:
    using Pair = KeyValue<K, V>;

    // Replacing a value emits the old pair as removed, then the new pair as added.
    IRxObservable2<Pair> onAdded() const { return m_State->onAddSubject; }
    IRxObservable2<Pair> onRemoved() const { return m_State->onRemoveSubject; }

    // Returns a value that is empty while the key isn't set.
    IRxVal<Option<V>> Get(const K& key) const { return Reference(key); }
    // Returns the pairs that have a value, in the order in which their keys were first requested or set.
    std::vector<Pair> values() const {
        std::vector<Pair> held;
        for (const auto& [key, value] : m_State->dict)
            if (auto present = value.value()) held.push_back({key, *present});
        return held;
    }
    // Returns true for every key that was ever set or requested.
    bool ContainsKey(const K& key) const { return m_State->dict.Contains(key); }

protected:
    struct State {
        OrderedMap<K, IRxRef<Option<V>>> dict; // keys are never removed
        Subject2<Pair> onAddSubject, onRemoveSubject;
    };
    IRxRef<Option<V>> Reference(const K& key) const {
        if (auto* known = m_State->dict.Find(key)) return *known;
        RxRef<Option<V>> made{Option<V>()};
        m_State->dict.Add(key, made);
        return made;
    }
    std::shared_ptr<State> m_State = std::make_shared<State>();
};

template <class K, class V>
class IReactiveDictRef : public IReactiveDictVal<K, V> {
public:
    void Set(const K& key, const V& value) const {
        auto reference = this->Reference(key);
        Option<V> old = reference.value(), now = Option<V>::Some(value);
        if (old == now) return;
        if (old) this->m_State->onRemoveSubject.Push({key, *old});
        reference.value(now);
        this->m_State->onAddSubject.Push({key, value});
    }
    void Remove(const K& key) const {
        auto* reference = this->m_State->dict.Find(key);
        Option<V> old = reference ? reference->value() : Option<V>();
        if (!old) return;
        IRxRef<Option<V>>(*reference).value(Option<V>()); // a copy: subscribers may add keys
        this->m_State->onRemoveSubject.Push({key, *old});
    }
};

template <class K, class V>
class ReactiveDict : public IReactiveDictRef<K, V> {
public:
    using Pair = KeyValue<K, V>;
    using Snapshot = std::shared_ptr<const OrderedMap<K, V>>; // immutable

    // Includes the keys that have no value.
    std::vector<KeyValue<K, Option<V>>> allValues() const {
        std::vector<KeyValue<K, Option<V>>> all;
        for (const auto& [key, value] : this->m_State->dict) all.push_back({key, value.value()});
        return all;
    }
    // Takes a new snapshot after each event, and at each read while it has no subscribers. Each counts as a change.
    IRxVal<Snapshot> GetRx() const {
        return ToRxVal(JoinDiscard(this->onAdded(), this->onRemoved()), [dict = *this] { return dict.TakeSnapshot(); });
    }

private:
    Snapshot TakeSnapshot() const {
        auto taken = std::make_shared<OrderedMap<K, V>>();
        for (const Pair& pair : this->values()) taken->Add(pair.key, pair.value);
        return taken;
    }
};

inline namespace ReactiveDictExts {

// Returns a map that follows `dict` until the tracker is disposed: it sets the pairs that `onAdd` returns for each
// added pair, and removes the keys that `onRemove` returns for each removed pair.
template <class K1, class V1, class Add, class Remove>
auto Map(const IReactiveDictVal<K1, V1>& dict, ITracker& tracker, Add onAdd, Remove onRemove) {
    using Pair = KeyValue<K1, V1>;
    using Made = std::ranges::range_value_t<std::invoke_result_t<Add&, const Pair&>>;
    ReactiveDict<decltype(Made::key), decltype(Made::value)> result;
    auto add = [result, onAdd](const Pair& pair) mutable {
        for (const auto& [key, value] : onAdd(pair)) result.Set(key, value);
    };
    Subscribe(dict.onAdded(), tracker, add);
    Subscribe(dict.onRemoved(), tracker, [result, onRemove](const Pair& pair) mutable {
        for (const auto& key : onRemove(pair)) result.Remove(key);
    });
    for (const Pair& pair : dict.values()) add(pair);
    return IReactiveDictVal<decltype(Made::key), decltype(Made::value)>(result);
}

} // namespace ReactiveDictExts

} // namespace library
