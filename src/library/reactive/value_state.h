#pragma once

#include "library/reactive/observable.h"

namespace library {

// Counts the changes of a reactive value, from 0 when it is made.
struct RxVersion {
    uint64_t version = 0;

    RxVersion next() const { return {version + 1}; }
    RxVersion& operator++() { return version++, *this; }
    bool operator==(const RxVersion&) const = default;
    int32_t GetHashCode() const { return HashOf(version); }
    std::string ToString() const { return "RxVersion(" + AsString() + ")"; }
    std::string AsString() const { return std::to_string(version); }
};

// What the code of reactive values needs to know of their type.
struct ValueType {
    BoxFunction box;
    // Whether a value is no change; the known one comes first.
    std::function<bool(const void* known, const void* now)> comparer;
};

template <class A>
bool AreSame(const void* known, const void* now) {
    return Same(*static_cast<const A*>(known), *static_cast<const A*>(now));
}
template <class A>
ValueType TypeOf() {
    return {Box<A>, AreSame<A>};
}
template <class A, class F>
ValueType TypeOf(F comparer) {
    return {Box<A>, [comparer](const void* known, const void* now) {
                return comparer(*static_cast<const A*>(known), *static_cast<const A*>(now));
            }};
}

namespace RxBase {

// Stores the new value and returns true, unless it equals the old one: then the old one stays.
bool CompareAndSet(const ValueType& type, Boxed& oldValue, const void* newValue);

} // namespace RxBase

// What all handles to one reactive value share: a stream of its changes that also holds the value.
class ValueState : public StreamState {
public:
    using StreamState::StreamState;

    virtual const Boxed& value() = 0;
    virtual RxVersion version() = 0;
    // Also hands over what it holds.
    void Subscribe(ITracker& tracker, Handler onEvent, ISubscription& subscription) override;
    // The changes only; a derived value is not brought up to date first.
    virtual void SubscribeWithoutEmit(ITracker& tracker, Handler onEvent, ISubscription& subscription);
};

// One that can be written.
class SettableState : public ValueState {
public:
    using ValueState::value;
    virtual void value(const void* now) = 0;
};

// Computed from other things: by its sources' pushes while it has subscribers, else when it is read.
class DerivedState : public ValueState {
public:
    // Gives the value now, or nothing when that is still the last known one.
    using Recompute = std::function<Boxed()>;

    DerivedState(Boxed initialValue, Recompute recompute, Source source, ValueType type);
    static std::shared_ptr<ValueState> Make(Boxed initialValue, Recompute recompute, Source source, ValueType type);

    const Boxed& value() override { return OnValuePull(), m_LastKnownValue; }
    RxVersion version() override { return OnValuePull(), m_Version; }
    // Without asking whether there is a newer one.
    const Boxed& LastKnownValue() const { return m_LastKnownValue; }
    RxVersion LastKnownVersion() const { return m_Version; }

protected:
    void SubmitWhenNotIterating(const void* event) override;

private:
    void OnValuePull();
    bool UpdateLastKnownValueAndRxVersion(const void* value);

    ValueType m_Type;
    Recompute m_Recompute;
    Boxed m_LastKnownValue;
    RxVersion m_Version;
};

std::shared_ptr<SettableState> MakeSettable(Boxed value, ValueType type);
std::shared_ptr<ValueState> MakeConstant(Boxed value);

} // namespace library
