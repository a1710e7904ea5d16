#pragma once

#include "library/values/key_value.h"
#include "library/values/seq.h"

#include <algorithm>

namespace library {

// A type with a key and a value: `KeyValue`, or an entry of an `OrderedMap`.
template <class A>
concept KeyAndValue = requires(const A& pair) {
    pair.key;
    pair.value;
};

inline namespace Extensions {

template <class Items, class F>
Option<ItemOf<Items>> FirstOpt(const Items& items, F&& predicate) {
    for (auto&& item : items)
        if (std::invoke(predicate, item)) return Option<ItemOf<Items>>::Some(item);
    return None::_;
}

// Joins the items: "a, b, c". Pairs are written as "key->value".
template <class Items>
std::string MkStr(const Items& items, std::string_view separator, std::string_view start = {},
                  std::string_view end = {}) {
    std::string text(start);
    bool isFirst = true;
    for (auto&& item : items) {
        if (!std::exchange(isFirst, false)) text += separator;
        if constexpr (KeyAndValue<ItemOf<Items>>)
            text += ToText(item.key) + "->" + ToText(item.value);
        else
            text += ToText(item);
    }
    text += end;
    return text;
}

// `toJson` returns the JSON text of an item.
template <class Items, class F>
std::string ToJsonArray(const Items& items, F&& toJson) {
    std::vector<std::string> texts;
    for (auto&& item : items) texts.push_back(std::invoke(toJson, item));
    return MkStr(texts, ",", "[", "]");
}

} // namespace Extensions

inline namespace EnumerableExts {

template <class Items>
Option<ItemOf<Items>> HeadOption(const Items& items) {
    for (auto&& item : items) return Option<ItemOf<Items>>::Some(item);
    return None::_;
}
// Returns the only item; empty unless there is exactly one.
template <class Items>
Option<ItemOf<Items>> OnlyOneOption(const Items& items) {
    Option<ItemOf<Items>> only;
    for (auto&& item : items) {
        if (only) return None::_;
        only = Option<ItemOf<Items>>::Some(item);
    }
    return only;
}

// Returns a lazy sequence of `toAdd` followed by `items`.
template <class Items, class More>
auto ConcatBefore(Items&& items, More&& toAdd) {
    return Seq([first = Source<More>(toAdd), second = Source<Items>(items)] {
        return [a = Walk(first), b = Walk(second)]() mutable {
            auto item = a.Next();
            return item ? item : b.Next();
        };
    });
}

// Returns the stack (top last) with the item pushed. A full stack first drops its bottom item.
template <class T>
std::vector<T> PushWithLimit(std::vector<T> stack, std::type_identity_t<T> item, int maxSize) {
    if (!stack.empty() && static_cast<int64_t>(stack.size()) >= maxSize) stack.erase(stack.begin());
    stack.push_back(std::move(item));
    return stack;
}

// Formats pairs as "[a=1, b=2]".
template <class Pairs>
std::string ToStringKV(const Pairs& pairs, std::string_view separator = ", ") {
    std::vector<std::string> texts;
    for (auto&& pair : pairs) texts.push_back(ToText(pair.key) + "=" + ToText(pair.value));
    return MkStr(texts, separator, "[", "]");
}

} // namespace EnumerableExts

inline namespace StringExts {

inline std::string mkString(const std::vector<std::string>& items, std::string_view separator) {
    return MkStr(items, separator);
}

} // namespace StringExts

} // namespace library
