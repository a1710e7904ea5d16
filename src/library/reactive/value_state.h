#pragma once

#include "library/reactive/observable.h"

namespace library {

// Counts the changes of a reactive value, from 0 when it is made.
struct RxVersion {
    uint64_t version = 0;

    RxVersion next() const { return {version + 1}; }
    RxVersion& operator++() {
        version++;
        return *this;
    }
    bool operator==(const RxVersion&) const = default;
    int32_t GetHashCode() const { return HashOf(version); }
    std::string ToString() const { return "RxVersion(" + AsString() + ")"; }
    std::string AsString() const { return std::to_string(version); }
};

// The operations that type-erased code needs on a value's type.
struct ValueType {
    BoxFunction box;
    // Returns true if there is no change.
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

// Stores the new value and returns true, unless it equals the old one, which is then kept.
bool CompareAndSet(const ValueType& type, Boxed& oldValue, const void* newValue);

} // namespace RxBase

// The state that all handles to one reactive value share: a stream of its changes that also holds the value.
class ValueState : public StreamState {
public:
    using StreamState::StreamState;

    virtual const Boxed& value() = 0;
    virtual RxVersion version() = 0;
    // Also delivers the current value.
    void Subscribe(ITracker& tracker, Handler onEvent, ISubscription& subscription) override;
    // Subscribes to later changes only, without updating a derived value first.
    virtual void SubscribeWithoutEmit(ITracker& tracker, Handler onEvent, ISubscription& subscription);
};

// The state of a writable value.
class SettableState : public ValueState {
public:
    using ValueState::value;
    virtual void value(const void* now) = 0;
};

// The state of a derived value: updated by its sources while it has subscribers, else when it is read.
class DerivedState : public ValueState {
public:
    // Returns the current value, or null if the last known one is still valid.
    using Recompute = std::function<Boxed()>;

    DerivedState(Boxed initialValue, Recompute recompute, Source source, ValueType type);
    static std::shared_ptr<ValueState> Make(Boxed initialValue, Recompute recompute, Source source, ValueType type);

    const Boxed& value() override {
        OnValuePull();
        return m_LastKnownValue;
    }
    RxVersion version() override {
        OnValuePull();
        return m_Version;
    }
    // Doesn't check for a newer value.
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
