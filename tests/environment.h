#pragma once

#include <cstdlib>
#include <optional>
#include <string>

// Changes an environment variable until this object is destroyed. A null value removes the variable.
class TemporaryVariable {
public:
    TemporaryVariable(const char* name, const char* value)
        : m_Name(name) {
        if (const char* before = std::getenv(name)) m_Before = before;
        Set(value);
    }
    ~TemporaryVariable() { Set(m_Before ? m_Before->c_str() : nullptr); }
    TemporaryVariable(const TemporaryVariable&) = delete;
    TemporaryVariable& operator=(const TemporaryVariable&) = delete;

private:
    void Set(const char* value) { value ? setenv(m_Name, value, 1) : unsetenv(m_Name); }

    const char* m_Name;
    std::optional<std::string> m_Before;
};
