/*
 * Builds typed preferences that keep their data in the preference store. The factories lead to
 * Make, which joins key, default, serializer and the shared storage in a StoredValue and wraps it
 * in an IStoredValue. The custom string factories stack: CustomStringSet makes its parser return
 * an Option for CustomStringSetWithFail, which turns the element functions into functions for a
 * whole set and hands them to CustomStringWithFail.
 */
#pragma once

#include "services/preferences/stored_value.h"

// Makes typed preferences:
//
//     IStoredValue<bool> wasShown = PrefVal::Bool("introPrivacyPopupShown", false);
//     if (!wasShown.Get()) wasShown.Set(true);
namespace services::PrefVal {

// The preference store for one of its three types. `Set` flushes the store.
template <class StoreT>
class PrefStorage final : public ILocalStorage<StoreT> {
public:
    static const PrefStorage& instance();
    void Set(const std::string& key, const StoreT& a) const override;
    Option<StoreT> Get(const std::string& key) const override;
};
using PrefStorageInt = PrefStorage<int32_t>;
using PrefStorageFloat = PrefStorage<float>;
using PrefStorageString = PrefStorage<std::string>;

// StoreT comes from the serializer and selects the storage. Each call creates separate state, so
// two values made for one key see the same stored data but don't notify each other's subscribers.
template <class A, class StoreT>
IStoredValue<A> Make(std::string key, A defaultValue, SerializerPtr<A, StoreT> serializer) {
    return IStoredValue<A>(std::make_shared<StoredValue<A, StoreT>>(
        std::move(key), std::move(defaultValue), std::move(serializer), PrefStorage<StoreT>::instance()));
}

IStoredValue<int32_t> Int(std::string key, int32_t defaultValue);
IStoredValue<uint32_t> UInt(std::string key, uint32_t defaultValue);
IStoredValue<float> Float(std::string key, float defaultValue);
IStoredValue<bool> Bool(std::string key, bool defaultValue);
IStoredValue<std::string> String(std::string key, std::string defaultValue);
IStoredValue<std::vector<std::string>> StringArray(std::string key, std::vector<std::string> defaultValue);
IStoredValue<std::set<std::string>> StringSet(std::string key, std::set<std::string> defaultValue);
IStoredValue<services::DateTime> DateTime(std::string key, services::DateTime defaultValue);

// The member's number is stored, so renaming members is harmless, but renumbering them changes the
// meaning of data already stored.
template <class E>
IStoredValue<E> Enum(std::string key, E defaultValue) {
    return Make(std::move(key), defaultValue, EnumIntSerializer<E>::instance());
}

// The texts of keys and values must not contain the separators. A second key separator splits an
// entry into three parts, which makes the whole dictionary unreadable, so that the default takes
// over.
template <class K, class V>
IStoredValue<std::map<K, V>> Dict(std::string key, SerializerPtr<K, std::string> keySerializer,
                                  SerializerPtr<V, std::string> valueSerializer, std::map<K, V> defaultValue) {
    // The template arguments are spelled out because they can't be deduced from a pointer to the
    // concrete serializer; once they are given, the pointer converts.
    return Make<std::map<K, V>, std::string>(
        std::move(key), std::move(defaultValue),
        std::make_shared<StringDictSerializer<K, V>>(std::move(keySerializer), std::move(valueSerializer)));
}

// `fromString` returns an Option<A>.
template <class A, class ToString, class FromString>
IStoredValue<A> CustomStringWithFail(std::string key, A defaultValue, ToString toString, FromString fromString) {
    // The serializer takes the reading function first, the reverse of this function's parameter
    // order.
    return Make<A, std::string>(std::move(key), std::move(defaultValue),
                                std::make_shared<LambdaStringSerializer<A>>(fromString, toString));
}

void LogSkippedElement(const std::string& key, const std::string& text);

// `fromString` returns an Option<A>; an element for which it returns none is logged and skipped.
template <class A, class ToString, class FromString>
IStoredValue<std::set<A>> CustomStringSetWithFail(std::string key, std::set<A> defaultValue, ToString toString,
                                                  FromString fromString) {
    // The texts are collected in a set, so elements with equal texts are stored once. An element
    // whose text is empty is written but dropped on reading.
    auto write = [toString](const std::set<A>& elements) {
        std::set<std::string> texts;
        for (const A& element : elements) texts.insert(toString(element));
        return StringSetSerializer::instance()->Write(texts);
    };
    // Copies the key, because the lambda outlives this call and names the key in the log. It must
    // be created before the key is moved away below.
    auto read = [key, fromString](const std::string& stored) {
        // Different texts that parse to equal elements merge into one here.
        std::set<A> elements;
        for (const std::string& text : *StringSetSerializer::instance()->Read(stored))
            Option<A>(fromString(text))
                .VoidFold([&] { LogSkippedElement(key, text); }, [&](const A& element) { elements.insert(element); });
        // Reading never fails as a whole: if every element is skipped, the result is an empty set
        // and not the default.
        return Some::a(std::move(elements));
    };
    return CustomStringWithFail(std::move(key), std::move(defaultValue), write, read);
}

// `fromString` returns an A.
template <class A, class ToString, class FromString>
IStoredValue<std::set<A>> CustomStringSet(std::string key, std::set<A> defaultValue, ToString toString,
                                          FromString fromString) {
    // The parser's result is always wrapped as present, so this variant never logs or skips an
    // element on the parser's account.
    return CustomStringSetWithFail(std::move(key), std::move(defaultValue), toString,
                                   [fromString](const std::string& text) { return Option<A>::Some(fromString(text)); });
}

} // namespace services::PrefVal
