#pragma once

#include <type_traits>
#include <utility>

namespace engine {

// Changes a variable until the end of the scope, even if an exception ends it.
template <class T>
class ScopedValue {
public:
    ScopedValue(T& variable, std::type_identity_t<T> value)
        : m_Variable(variable)
        , m_Before(std::exchange(variable, value)) {}
    ~ScopedValue() { m_Variable = m_Before; }
    ScopedValue(const ScopedValue&) = delete;
    ScopedValue& operator=(const ScopedValue&) = delete;

private:
    T& m_Variable;
    T m_Before;
};

} // namespace engine
