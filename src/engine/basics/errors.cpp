/*
 * Turns exceptions and types into short text for the log. The two `Describe` functions call each
 * other to follow nested exceptions, as in "FormatError: bad line <- KeyNotFoundError: no such
 * key".
 */
#include "engine/basics/errors.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>
#include <typeinfo>

namespace engine {

Exception::Exception(std::string message, std::exception_ptr inner)
    : m_Message(std::move(message))
    , m_Inner(std::move(inner)) {}

static std::string Describe(const std::exception& error) {
    std::string text = ReadableName(typeid(error)) + ": " + error.what();
    if (auto* own = dynamic_cast<const Exception*>(&error); own && own->Inner())
        text += " <- " + Describe(own->Inner());
    return text;
}

std::string Describe(const std::exception_ptr& error) {
    if (!error) return "no error";
    try {
        // An `exception_ptr` can't be inspected directly; rethrowing it lets the handlers sort it
        // by type.
        std::rethrow_exception(error);
    } catch (const std::exception& known) {
        return Describe(known);
    } catch (...) {
        return "an exception of unknown type";
    }
}

std::string ReadableName(const std::type_info& type) {
    int status = 0;
    // The demangler allocates its result with `malloc`, hence `free` as the deleter.
    std::unique_ptr<char, void (*)(void*)> whole(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                 std::free);
    std::string name = status == 0 ? whole.get() : type.name();
    std::string kept;
    for (size_t i = 0; i < name.size(); i++) {
        if (name.compare(i, 2, "::") == 0) {
            // Each "::" removes the identifier just before it: "engine::Ref<engine::Object>" loses
            // "engine" twice and becomes "Ref<Object>".
            while (!kept.empty() && (std::isalnum(static_cast<unsigned char>(kept.back())) || kept.back() == '_'))
                kept.pop_back();
            i++;
        } else {
            kept += name[i];
        }
    }
    return kept;
}

} // namespace engine
