#pragma once

#include <exception>
#include <string>

namespace engine {

// Base class of every exception that this program throws. Exceptions mean bugs or bad data; expected absence or failure
// is reported by return values.
class Exception : public std::exception {
public:
    explicit Exception(std::string message, std::exception_ptr inner = nullptr);

    const char* what() const noexcept override { return m_Message.c_str(); }
    const std::exception_ptr& Inner() const { return m_Inner; }

private:
    std::string m_Message;
    std::exception_ptr m_Inner;
};

struct NullReferenceError : Exception {
    explicit NullReferenceError(std::string message = "dereferenced a null or destroyed reference")
        : Exception(std::move(message)) {}
};
struct ArgumentError : Exception {
    using Exception::Exception;
};
struct OutOfRangeError : ArgumentError {
    using ArgumentError::ArgumentError;
};
struct KeyNotFoundError : Exception {
    using Exception::Exception;
};
struct InvalidOperationError : Exception {
    using Exception::Exception;
};
struct FormatError : Exception {
    using Exception::Exception;
};

// Formats the exception's class and message, and those of its nested exceptions, on one line.
std::string Describe(const std::exception_ptr& error);

// Returns the demangled class name without namespaces.
std::string ReadableName(const std::type_info& type);

} // namespace engine
