#pragma once

#include "engine/basics/event.h"
#include "library/values/text.h"

#include <algorithm>
#include <functional>
#include <limits>
#include <string>

namespace services {

// The range and step of a number in the console.
struct OptionAttributes {
    double min = -std::numeric_limits<double>::infinity(), max = std::numeric_limits<double>::infinity();
    double increment = 1;
};

// One control of the console's panel: a button, a switch or a stepper.
struct ConsoleOption {
    std::string title, category;
    Action<> onClick = {};                       // null for a stepper
    std::function<std::string()> valueText = {}; // null for a button
    Action<int> step = {};                       // takes -1 or 1; null unless it is a stepper

    // Makes a switch for a bool, and a stepper for a number or an enumeration with ENUM_NAMES.
    template <class T>
    static ConsoleOption Of(std::string title, std::string category, std::function<T()> getter,
                            std::function<void(T)> setter, OptionAttributes attributes) {
        ConsoleOption option{std::move(title), std::move(category)};
        option.valueText = [getter] { return ToText(getter()); };
        if constexpr (std::is_same_v<T, bool>)
            option.onClick = [getter, setter] { setter(!getter()); };
        else
            option.step = [=](int direction) { setter(Stepped(getter(), direction, attributes)); };
        return option;
    }

private:
    template <class T>
    static T Stepped(T value, int direction, [[maybe_unused]] const OptionAttributes& attributes) {
        if constexpr (std::is_enum_v<T>) {
            auto names = NamesOf<T>();
            auto index = std::ranges::find(names, static_cast<int64_t>(value), &EnumName::value) - names.begin();
            return static_cast<T>(names[(index + direction + std::ssize(names)) % std::ssize(names)].value);
        } else {
            using Limits = std::numeric_limits<T>;
            double next = static_cast<double>(value) + direction * attributes.increment;
            next = std::clamp(next, attributes.min, attributes.max);
            if (next >= static_cast<double>(Limits::max())) return Limits::max();
            return next <= static_cast<double>(Limits::lowest()) ? Limits::lowest() : static_cast<T>(next);
        }
    }
};

} // namespace services
