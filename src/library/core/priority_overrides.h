#pragma once

#include "library/values/option.h"

#include <functional>
#include <map>
#include <utility>

namespace library {

// A setting with several overrides, each at its own priority: the highest one wins. `apply` is called when the
// effective value changes, with an empty option when no override is left. P is an enumeration; greater is higher.
template <class P, class V>
class PriorityOverrides {
public:
    explicit PriorityOverrides(std::function<void(const Option<V>&)> apply)
        : m_Apply(std::move(apply)) {}

    void Add(P priority, V value) {
        auto [held, isNew] = m_Overrides.try_emplace(priority, value);
        if (isNew) return ReapplyHighestPriority();
        bool isChanged = !Same(std::exchange(held->second, value), value);
        if (isChanged && m_CurrentPriority == Some::a(priority)) m_Apply(Option<V>::Some(value));
    }
    void AddOrRemove(P priority, const Option<V>& value) {
        if (value)
            Add(priority, *value);
        else
            Remove(priority);
    }
    // Returns a negative number if `x` is the higher priority.
    int Compare(P x, P y) const { return x == y ? 0 : x > y ? -1 : 1; }

private:
    void Remove(P priority) {
        if (m_Overrides.erase(priority)) ReapplyHighestPriority();
    }
    void ReapplyHighestPriority() {
        Option<P> highest;
        Option<V> value;
        if (!m_Overrides.empty()) {
            highest = Option<P>::Some(m_Overrides.begin()->first);
            value = Option<V>::Some(m_Overrides.begin()->second);
        }
        if (highest == m_CurrentPriority) return;
        m_Apply(value);
        m_CurrentPriority = highest;
    }

    std::function<void(const Option<V>&)> m_Apply;
    Option<P> m_CurrentPriority;
    std::map<P, V, std::greater<P>> m_Overrides;
};

} // namespace library
