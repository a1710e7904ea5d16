#pragma once

#include "layers.h"

#include <functional>
#include <string>
#include <vector>

namespace library {

// A value created on first read. If its function throws, the exception reaches the reader and the next read tries
// again.
template <class T>
class LazyInitializer {
public:
    explicit LazyInitializer(std::function<T()> initFunc)
        : m_InitializationFunc(std::move(initFunc)) {}

    // Returns true already during initialization: a read from inside the function gets the default value.
    bool isInitialized() const { return m_IsInitialized; }
    T& value() {
        if (!m_IsInitialized) Make();
        return m_InitializedObject;
    }

    // Returns an uninitialized copy, whatever the state of this one.
    LazyInitializer DeepCopy() const { return LazyInitializer(m_InitializationFunc); }
    std::vector<std::string> GetDiff(const LazyInitializer&) const { return {}; }

private:
    void Make() {
        m_IsInitialized = true;
        try {
            m_InitializedObject = m_InitializationFunc();
        } catch (...) {
            m_IsInitialized = false;
            throw;
        }
    }

    std::function<T()> m_InitializationFunc;
    bool m_IsInitialized = false;
    T m_InitializedObject{};
};

} // namespace library
