#include "library/values/text.h"

#include "engine/basics/errors.h"

#include <charconv>
#include <cmath>

namespace library {

template <class F>
static std::string Shortest(F value, F exponentFrom) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
    F size = std::abs(value);
    bool plain = size == 0 || (size >= F(1e-4) && size < exponentFrom);
    char digits[64];
    auto format = plain ? std::chars_format::fixed : std::chars_format::scientific;
    return std::string(digits, std::to_chars(digits, std::end(digits), value, format).ptr);
}

std::string NumberText(float value) { return Shortest(value, 1e9f); }
std::string NumberText(double value) { return Shortest(value, 1e15); }

std::string EnumText(std::span<const EnumName> names, int64_t value) {
    for (const EnumName& name : names)
        if (name.value == value) return std::string(name.name);
    return std::to_string(value);
}

std::string ToText(const Object* object) { return object ? object->Description() : ""; }
std::string ToText(const RefBase& reference) { return ToText(reference.Target()); }
std::string ToText(const std::exception_ptr& error) { return error ? Describe(error) : ""; }

static std::string NumbersText(std::initializer_list<float> numbers) {
    std::string text;
    for (float number : numbers) text += (text.empty() ? "(" : ", ") + NumberText(number);
    return text + ")";
}

std::string ToText(Vector2 value) { return NumbersText({value.x, value.y}); }
std::string ToText(Vector3 value) { return NumbersText({value.x, value.y, value.z}); }
std::string ToText(Color value) { return NumbersText({value.r, value.g, value.b, value.a}); }
std::string ToText(Quaternion value) { return NumbersText({value.x, value.y, value.z, value.w}); }

} // namespace library
